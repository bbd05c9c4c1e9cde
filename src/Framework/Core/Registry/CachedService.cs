namespace Vrex;

/// <summary>Remembers a service, so that it is looked up once, and again only when it has gone or was replaced.</summary>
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

    /// <summary>What was set by hand stands for as long as it lives.</summary>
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
            // To follow a successor is no careless second look-up, so this one is not counted as such.
            found = asked ? current as T : ExtensionsBase.Instance<T>(type);
            asked = true;
            return found;
        }
    }
}
