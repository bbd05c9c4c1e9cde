namespace Vrex;

/// <summary>Service that sells products for real money through a store.</summary>
public interface IInAppListener : IStatic
{
    /// <summary>Whether the store is connected and its products are known.</summary>
    bool IsInited { get; }

    /// <summary>Starts buying a product. The store may ask the player to confirm.</summary>
    void BuyPurchase(string productId);
    IInAppItem? GetProductById(string id);
}
