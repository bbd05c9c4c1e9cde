/*
 * Offers services as static properties, each backed by a CachedService. A read compares the
 * service now in StaticContainer with the one last seen and repeats the typed look-up only if they
 * differ. A read before registration therefore gives null, and a later one finds the service.
 */
namespace Vrex;

/// <summary>Base of the framework's components. Gives access to frequently used services, each null if not registered. Every folder of the framework adds its own services.</summary>
public abstract partial class MonoBehaviourBase : Component
{
    /// <summary>
    /// Static, so that all components share one cache per key. A second cache for the same key
    /// would make its own counted look-up, and StaticContainer logs count 2 as an error.
    /// </summary>
    static readonly CachedService<IEventsQueue> eventsQueue = new(StaticType.EventsQueue);
    static readonly CachedService<IDevelopmentInfo> developmentInfo = new(StaticType.DevelopmentInfo);
    static readonly CachedService<IFiles> files = new(StaticType.Files);
    static readonly CachedService<IMainCamera> mainCamera = new(StaticType.MainCamera);
    static readonly CachedService<ISounds> sounds = new(StaticType.Sounds);
    static readonly CachedService<IPool> pool = new(StaticType.Pool);
    static readonly CachedService<IResourcesLoader> resourcesLoader = new(StaticType.ResourcesLoader);
    static readonly CachedService<IVibrationSystem> vibrationSystem = new(StaticType.VibrationSystem);
    static readonly CachedService<ICoroutines> coroutines = new(StaticType.Coroutines);
    static readonly CachedService<IEffects> effects = new(StaticType.Effects);
    static readonly CachedService<IMusic> musicController = new(StaticType.Music);

    public static IEventsQueue? EventsQueue => eventsQueue.Value;

    /// <inheritdoc cref="IDevelopmentInfo"/>
    public static IDevelopmentInfo? DevelopmentInfo => developmentInfo.Value;

    public static IFiles? Files => files.Value;
    public static IMainCamera? MainCamera => mainCamera.Value;
    public static ISounds? Sounds => sounds.Value;

    /// <inheritdoc cref="IPool"/>
    public static IPool? Pool => pool.Value;

    /// <inheritdoc cref="IResourcesLoader"/>
    public static IResourcesLoader? ResourcesLoader => resourcesLoader.Value;
    public static IVibrationSystem? VibrationSystem => vibrationSystem.Value;

    /// <inheritdoc cref="ICoroutines"/>
    public static ICoroutines? Coroutines => coroutines.Value;
    public static IEffects? Effects => effects.Value;

    /// <summary>
    /// A value set here wins over the registered service while it is alive. Setting null, or
    /// Game.Resetting, brings the registered one back.
    /// </summary>
    public static IMusic? MusicController
    {
        get => musicController.Value;
        // Changes only this cache, not the registry, so StaticContainer.Get still returns the
        // registered service.
        set => musicController.Value = value;
    }
}
