using Vrex;

namespace Testing;

/// <summary>Stands in for the analytics service, and keeps what it hears of finished levels.</summary>
public sealed class Reports : StaticBehaviour, IAnalytics
{
    public override StaticType StaticType => StaticType.Analytics;
    public List<Dictionary<string, object?>> Finished { get; } = [];

    public void SendEvent(string eventName, Dictionary<string, object?> data)
    {
        if (eventName == "level_finish") Finished.Add(data);
    }

    public void SendPurchase(IInAppItem item) { }
    public void SendADS(string eventName, Dictionary<string, object?> data) { }
}
