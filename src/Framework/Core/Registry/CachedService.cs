namespace Vrex;

/// <summary>Remembers a service, so that it is looked up once, and again only when it has gone or was replaced.</summary>
sealed class CachedService<T> where T : class
{
    readonly StaticType type;
    T? found, given;

    internal CachedService(StaticType type)
    {
        this.type = type;
        Game.Resetting += () => found = given = null;
    }

    /// <summary>What was set by hand stands for as long as it lives.</summary>
    internal T? Value
    {
        get => given.OrNone() ?? Registered;
        set => given = value;
    }

    T? Registered
    {
        get
        {
            if (found is null) return found = ExtensionsBase.Instance<T>(type);
            // To follow a successor is no careless second look-up, so this one is not counted as such.
            var current = StaticContainer.Get(type);
            return current == found ? found : found = current as T;
        }
    }
}
