namespace Vrex;

public static partial class ExtensionsBase
{
    public static IStatic? Instance(StaticType type) => StaticContainer.Get(type);

    /// <summary>For those who keep the answer: every call after the first is logged as an error.</summary>
    public static T? Instance<T>(StaticType type) where T : class => StaticContainer.Get<T>(type);

    public static bool Exists(StaticType type) => Present(type) != null;

    /// <summary>Hands the message to that service itself.</summary>
    public static void Reaction(StaticType type, Message message, params object?[] parameters) =>
        Present(type)?.Reaction(message, parameters);

    /// <summary>Lets that service send the message to its subscribers.</summary>
    public static void Event(StaticType type, Message message, params object?[] parameters) =>
        Instance(type)?.Event(message, parameters);

    /// <summary>A service that has not registered yet will not know of this: subscribe on the first frame.</summary>
    public static void AddSubscriber(StaticType type, ISubscriber subscriber) => Present(type)?.AddSubscriber(subscriber);

    public static void RemoveSubscriber(StaticType type, ISubscriber subscriber) => Present(type)?.RemoveSubscriber(subscriber);

    static IStatic? Present(StaticType type) => Instance(type) is { IsEmpty: false } service ? service : null;
}
