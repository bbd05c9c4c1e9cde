namespace Vrex;

/// <summary>Service locator: the registry of all services. If several share a key, the last one registered is used. Once it is removed, the previous one is used again.</summary>
public static class StaticContainer
{
    static readonly Dictionary<StaticType, List<IStatic>> services = [];

    /// <summary>Number of look-ups through <see cref="Get{T}"/> by key.</summary>
    static readonly Dictionary<StaticType, int> counts = [];

    static StaticContainer() => Game.Resetting += Reset;

    /// <summary>Registers a service. Null removes all services under this key.</summary>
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

    /// <summary>Returns a service, or null. Does not log anything, so it can be called often.</summary>
    public static IStatic? Get(StaticType type) => services.GetValueOrDefault(type)?.LastOrDefault();

    /// <summary>Returns a service of type <typeparamref name="T"/>, or null. Call once and keep the result: every further call for the same key is logged as an error.</summary>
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
