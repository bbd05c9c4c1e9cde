namespace Vrex;

/// <summary>Reports what happens in the game.</summary>
public interface IAnalytics : IStatic
{
    void SendPurchase(IInAppItem item);
    void SendEvent(string eventName, Dictionary<string, object?> data);
    void SendADS(string eventName, Dictionary<string, object?> data);
}
