namespace Vrex;

/// <summary>The register of services: at most one under each key, and the last to register wins.</summary>
public static class StaticContainer
{
    static readonly Dictionary<StaticType, IStatic> services = [];
    static readonly Dictionary<StaticType, int> counts = [];

    static StaticContainer() => Game.Resetting += Reset;

    /// <summary>Registers the service; without one, removes whatever is there.</summary>
    public static void Set(StaticType type, IStatic? service)
    {
        if (service is null) services.Remove(type);
        else services[type] = service;
    }

    /// <summary>Removes the service, but not a successor that has taken its key.</summary>
    public static void Remove(IStatic service)
    {
        if (Get(service.StaticType) == service) services.Remove(service.StaticType);
    }

    /// <summary>The look-up for those who ask often: it says nothing.</summary>
    public static IStatic? Get(StaticType type) => services.GetValueOrDefault(type);

    /// <summary>The look-up for those who keep the answer: every call after the first is logged as an error.</summary>
    public static T? Get<T>(StaticType type) where T : class
    {
        var service = Get(type);
        if (service is not (null or T))
        {
            Log.Info($"Static with type {type} not initialized! Fix IT!");
            return null;
        }
        var count = counts[type] = counts.GetValueOrDefault(type) + 1;
        if (count == 1) Log.Info($"First call: {type}=>{count}");
        else Log.Error($"Too more calls: {type}=>{count}");
        return service as T;
    }

    static void Reset()
    {
        services.Clear();
        counts.Clear();
    }
}
