namespace Vrex.CONSOLE;

/// <summary>Hands every line of the log to a receiver, as a message.</summary>
public sealed class RealtimeDebug(ISubscriber receiver)
{
    bool isSending;

    public void Start() => Log.Written += Send;
    public void Stop() => Log.Written -= Send;

    void Send(LogLine line)
    {
        // What the receiver itself logs would come back to it for ever.
        if (isSending) return;
        isSending = true;
        try { receiver.Reaction(Message.Debug, [line.Level, line.Text, ObjectOf(line.Context), StackOf(line.Exception)]); }
        finally { isSending = false; }
    }

    static SceneObject? ObjectOf(object? context) => context as SceneObject ?? (context as Component)?.Object;
    static string[] StackOf(Exception? exception) => exception?.StackTrace?.Split('\n') ?? [];
}
