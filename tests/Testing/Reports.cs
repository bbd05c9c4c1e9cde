using Vrex;

namespace Testing;

/// <summary>Stands in for the analytics service, and keeps what it hears.</summary>
public sealed class Reports : StaticBehaviour, IAnalytics
{
    readonly List<(string Name, Dictionary<string, object?> Data)> events = [];

    public override StaticType StaticType => StaticType.Analytics;
    public List<Dictionary<string, object?>> Finished => Of("level_finish");

    public List<Dictionary<string, object?>> Of(string name) => [.. events.Where(e => e.Name == name).Select(e => e.Data)];

    public void SendEvent(string eventName, Dictionary<string, object?> data) => events.Add((eventName, data));
    public void SendPurchase(IInAppItem item) { }
    public void SendADS(string eventName, Dictionary<string, object?> data) { }
}
