namespace Vrex;

/// <summary>Cached reference to a service. The service is looked up once, and again only when it was replaced or removed.</summary>
public sealed class CachedService<T> where T : class
{
    readonly StaticType type;
    IStatic? seen;
    T? found, given;
    bool asked;

    public CachedService(StaticType type)
    {
        this.type = type;
        Game.Resetting += () =>
        {
            seen = null;
            found = null;
            given = null;
            asked = false;
        };
    }

    /// <summary>The registered service, or null if there is none. A value set by hand is returned instead for as long as it exists.</summary>
    public T? Value
    {
        get => given.AliveOrNull() ?? Registered;
        set => given = value;
    }

    T? Registered
    {
        get
        {
            var current = StaticContainer.Get(type);
            if (current == seen) return found;
            seen = current;
            // Only the first look-up is counted. Following a replaced service is no mistake, so it must not be logged as one.
            found = asked ? current as T : ExtensionsBase.Instance<T>(type);
            asked = true;
            return found;
        }
    }
}
