namespace Vrex;

/// <summary>Keeps small notifications in queues until a panel shows them.</summary>
public class GameInformer : StaticBehaviour, IGameInformer
{
    readonly Dictionary<string, List<GameNotification>> dict = [];

    public override StaticType StaticType => StaticType.GameInformer;

    public bool HasNext(string type) => dict.TryGetValue(type, out var queue) && queue.Count > 0;

    /// <summary>Removes and returns the next notification of a queue, or null if it is empty. If priorities are equal, the oldest comes first.</summary>
    public GameNotification? GetNext(string type)
    {
        if (!HasNext(type)) return null;
        var next = dict[type].MinBy(notification => notification.Priority)!;
        dict[type].Remove(next);
        return next;
    }

    public void Create(string type, int priority, params object?[] parameters)
    {
        if (!dict.TryGetValue(type, out var queue)) dict[type] = queue = [];
        queue.Add(new(type, priority, parameters));
        SendToUI(Message.GameNotificationAdded);
    }

    public void ClearQueue() => dict.Clear();
}

/// <summary>Keeps small notifications in queues, one queue for each panel that shows them.</summary>
public interface IGameInformer : IStatic
{
    bool HasNext(string type);

    /// <summary>Removes and returns the next notification of the named queue; null if it is empty.</summary>
    GameNotification? GetNext(string type);

    /// <summary>Adds a notification to the named queue. The lowest priority is shown first.</summary>
    void Create(string type, int priority, params object?[] parameters);

    /// <summary>Removes the notifications from all queues.</summary>
    void ClearQueue();
}

/// <summary>A small notification that waits until a panel shows it.</summary>
/// <param name="Type">Name of the queue.</param>
/// <param name="Priority">The lowest is shown first.</param>
public sealed record GameNotification(string Type, int Priority, object?[] Parameters);
