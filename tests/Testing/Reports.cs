using Vrex;

namespace Testing;

/// <summary>Analytics service for tests. Records the events that the game sends, but no reports of purchases and ads.</summary>
public sealed class Reports : StaticBehaviour, IAnalytics
{
    readonly List<(string Name, Dictionary<string, object?> Data)> events = [];

    public override StaticType StaticType => StaticType.Analytics;
    /// <summary>Data of all events "level_finish", oldest first.</summary>
    public List<Dictionary<string, object?>> Finished => Of("level_finish");

    /// <summary>Returns the data of all events with this name, oldest first.</summary>
    public List<Dictionary<string, object?>> Of(string name) => [.. events.Where(e => e.Name == name).Select(e => e.Data)];

    public void SendEvent(string eventName, Dictionary<string, object?> data) => events.Add((eventName, data));
    public void SendPurchase(IInAppItem item) { }
    public void SendADS(string eventName, Dictionary<string, object?> data) { }
}
