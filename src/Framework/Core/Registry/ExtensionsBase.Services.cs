namespace Vrex;

public static partial class ExtensionsBase
{
    /// <summary>Returns the service registered under this key, or null. Does not log anything.</summary>
    public static IStatic? Instance(StaticType type) => StaticContainer.Get(type);

    /// <summary>Returns the service registered under this key, or null. Call once and keep the result: every further call is logged as an error.</summary>
    public static T? Instance<T>(StaticType type) where T : class => StaticContainer.Get<T>(type);

    /// <summary>Whether a service is registered under this key and is not empty.</summary>
    public static bool Exists(StaticType type) => Present(type) != null;

    /// <summary>Sends a message to a service.</summary>
    public static void Reaction(StaticType type, Message message, params object?[] parameters) =>
        Present(type)?.Reaction(message, parameters);

    /// <summary>Makes a service send a message to its subscribers.</summary>
    public static void Event(StaticType type, Message message, params object?[] parameters) =>
        Instance(type)?.Event(message, parameters);

    /// <summary>Subscribes a receiver to a service's messages. Does nothing if the service is not registered yet, so call this on the first frame.</summary>
    public static void AddSubscriber(StaticType type, ISubscriber subscriber) => Present(type)?.AddSubscriber(subscriber);

    /// <summary>Ends a receiver's subscription to a service's messages.</summary>
    public static void RemoveSubscriber(StaticType type, ISubscriber subscriber) => Present(type)?.RemoveSubscriber(subscriber);

    /// <summary>The registered service, or null if there is none or it counts as absent.</summary>
    static IStatic? Present(StaticType type) => Instance(type) is { IsEmpty: false } service ? service : null;
}
