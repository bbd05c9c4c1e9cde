namespace Vrex;

/// <summary>The register of services. Of several under one key the last to register counts, and once it has gone the one before it.</summary>
public static class StaticContainer
{
    static readonly Dictionary<StaticType, List<IStatic>> services = [];
    static readonly Dictionary<StaticType, int> counts = [];

    static StaticContainer() => Game.Resetting += Reset;

    /// <summary>Registers the service; without one, removes whatever is there.</summary>
    public static void Set(StaticType type, IStatic? service)
    {
        services.TryAdd(type, []);
        if (service is null) services[type].Clear();
        else
        {
            services[type].Remove(service);
            services[type].Add(service);
        }
    }

    public static void Remove(IStatic service) => services.GetValueOrDefault(service.StaticType)?.Remove(service);

    /// <summary>The look-up for those who ask often: it says nothing.</summary>
    public static IStatic? Get(StaticType type) => services.GetValueOrDefault(type)?.LastOrDefault();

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
