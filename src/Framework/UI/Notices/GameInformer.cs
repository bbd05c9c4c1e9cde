namespace Vrex;

/// <summary>Keeps the small news of the game until the panels have shown them.</summary>
public class GameInformer : StaticBehaviour, IGameInformer
{
    readonly Dictionary<string, List<GameNotification>> dict = [];

    public override StaticType StaticType => StaticType.GameInformer;

    public bool HasNext(string type) => dict.TryGetValue(type, out var queue) && queue.Count > 0;

    /// <summary>Of equally important ones the older goes first.</summary>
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

/// <summary>Keeps queues of small news, each for the panel that shows them one at a time.</summary>
public interface IGameInformer : IStatic
{
    bool HasNext(string type);
    GameNotification? GetNext(string type);
    void Create(string type, int priority, params object?[] parameters);
    void ClearQueue();
}

/// <summary>A small piece of news that a panel shows when its turn comes.</summary>
/// <param name="Type">The name of its queue.</param>
/// <param name="Priority">The smallest goes first.</param>
public sealed record GameNotification(string Type, int Priority, object?[] Parameters);
