namespace Vrex.CONSOLE;

/// <summary>Hands every line of the log to its subscribers, as a message, until it is disposed of.</summary>
public sealed class RealtimeDebug : Sender, IDisposable
{
    readonly Lock sending = new();
    string name = "Realtime Debug";
    bool isSending;

    RealtimeDebug() => Log.Written += Send;

    public override string Description
    {
        get => $"[RealtimeDebug] {name}";
        set => name = value;
    }

    public static RealtimeDebug Create(ISubscriber subscriber)
    {
        var mirror = new RealtimeDebug();
        mirror.AddSubscriber(subscriber);
        return mirror;
    }

    public void Dispose() => Log.Written -= Send;

    /// <summary>Workers log too, so one line goes round at a time.</summary>
    void Send(LogLine line)
    {
        lock (sending)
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
