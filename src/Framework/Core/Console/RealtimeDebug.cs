namespace Vrex.CONSOLE;

/// <summary>Hands every line of the log to its subscribers, as a message, until it is disposed of.</summary>
public sealed class RealtimeDebug : ISender, IDisposable
{
    readonly SubscriberList subscribers = new();
    string name = "Realtime Debug";
    bool isSending;

    RealtimeDebug() => Log.Written += Send;

    public string Description
    {
        get => $"[RealtimeDebug] {name}";
        set => name = value;
    }

    public IReadOnlyList<ISubscriber> Subscribers => subscribers.Present;

    public static RealtimeDebug Create(ISubscriber subscriber)
    {
        var mirror = new RealtimeDebug();
        mirror.AddSubscriber(subscriber);
        return mirror;
    }

    public void AddSubscriber(ISubscriber subscriber) => subscribers.Add(subscriber);
    public void RemoveSubscriber(ISubscriber subscriber) => subscribers.Remove(subscriber);
    public void Event(Message message, params object?[] parameters) => subscribers.Send(message, parameters);
    public void Dispose() => Log.Written -= Send;

    /// <summary>Workers log too, so one line goes round at a time.</summary>
    void Send(LogLine line)
    {
        lock (subscribers)
        {
            // What a subscriber itself logs would come back to it for ever.
            if (isSending) return;
            isSending = true;
            Event(Message.Debug, line.Level, line.Text, ObjectOf(line.Context), StackOf(line.Exception));
            isSending = false;
        }
    }

    internal static SceneObject? ObjectOf(object? context) => context as SceneObject ?? (context as Component)?.Object;
    static string[] StackOf(Exception? exception) => exception?.StackTrace?.Split('\n') ?? [];
}
