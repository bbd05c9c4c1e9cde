namespace Vrex;

/// <summary>Service through which games report events and purchases. Passes them on to the listed analytics services.</summary>
public class Analytics : AnalyticsBase
{
    /// <summary>Services that receive purchases.</summary>
    public List<StaticType> purchasesAnalitycs = [StaticType.AnalyticsFile];

    /// <summary>Services that receive events and ads.</summary>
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

    /// <summary>Looks up the receivers. Not earlier, since they register when they are created.</summary>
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

/// <summary>Base of analytics services. Ignores all reports that a derived class does not handle.</summary>
public abstract class AnalyticsBase : StaticBehaviour, IAnalytics
{
    public override StaticType StaticType => StaticType.Analytics;

    public virtual void SendPurchase(IInAppItem item) { }
    public virtual void SendEvent(string eventName, Dictionary<string, object?> data) { }
    public virtual void SendADS(string eventName, Dictionary<string, object?> data) { }
}

/// <summary>Receives reports about events, purchases and ads.</summary>
public interface IAnalytics : IStatic
{
    /// <summary>Reports a purchase for real money.</summary>
    void SendPurchase(IInAppItem item);

    /// <summary>Reports an event of the game, such as the end of a level.</summary>
    void SendEvent(string eventName, Dictionary<string, object?> data);

    /// <summary>Reports an event of an ad, such as its start.</summary>
    void SendADS(string eventName, Dictionary<string, object?> data);
}
