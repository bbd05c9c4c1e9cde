namespace Vrex;

/// <summary>Where the games report what happens. It passes everything on to those who keep it.</summary>
public class Analytics : AnalyticsBase
{
    public List<StaticType> purchasesAnalitycs = [StaticType.AnalyticsFile];
    public List<StaticType> eventsAnalitycs = [StaticType.AnalyticsFile];

    IAnalytics[] purchasesAnalyticsInstances = [], eventsAnalyticsInstances = [];

    public override void SendPurchase(IInAppItem item)
    {
        foreach (var receiver in purchasesAnalyticsInstances) receiver.SendPurchase(item);
    }

    public override void SendEvent(string eventName, Dictionary<string, object?> data)
    {
        foreach (var receiver in eventsAnalyticsInstances) receiver.SendEvent(eventName, data);
    }

    public override void SendADS(string eventName, Dictionary<string, object?> data)
    {
        foreach (var receiver in eventsAnalyticsInstances) receiver.SendADS(eventName, data);
    }

    /// <summary>All receivers have registered by then.</summary>
    protected override void OnFirstFrame()
    {
        purchasesAnalyticsInstances = Find(purchasesAnalitycs);
        eventsAnalyticsInstances = Find(eventsAnalitycs);
    }

    static IAnalytics[] Find(List<StaticType> types)
    {
        foreach (var missing in types.Where(type => !ExtensionsBase.Exists(type))) Log.Error($"Analytics {missing} is null");
        return [.. types.Select(ExtensionsBase.Instance).OfType<IAnalytics>()];
    }
}

/// <summary>A service that takes reports, and drops those for which it has no use.</summary>
public abstract class AnalyticsBase : StaticBehaviour, IAnalytics
{
    public override StaticType StaticType => StaticType.Analytics;

    public virtual void SendPurchase(IInAppItem item) { }
    public virtual void SendEvent(string eventName, Dictionary<string, object?> data) { }
    public virtual void SendADS(string eventName, Dictionary<string, object?> data) { }
}

/// <summary>Reports what happens in the game.</summary>
public interface IAnalytics : IStatic
{
    void SendPurchase(IInAppItem item);
    void SendEvent(string eventName, Dictionary<string, object?> data);
    void SendADS(string eventName, Dictionary<string, object?> data);
}
