namespace Vrex;

/// <summary>Buys products from the store.</summary>
public interface IInAppListener : IStatic
{
    bool IsInited { get; }
    void BuyPurchase(string productId);
    IInAppItem? GetProductById(string id);
}
