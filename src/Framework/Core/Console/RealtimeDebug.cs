namespace Vrex.CONSOLE;

/// <summary>Sends every log line to subscribers as a <see cref="Message.Debug"/>, until disposed.</summary>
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

    /// <summary>Starts sending log lines to a subscriber.</summary>
    public static RealtimeDebug Create(ISubscriber subscriber)
    {
        var mirror = new RealtimeDebug();
        mirror.AddSubscriber(subscriber);
        return mirror;
    }

    public void Dispose() => Log.Written -= Send;

    /// <summary>Sends one line at a time, because other threads write log lines too.</summary>
    void Send(LogLine line)
    {
        lock (sending)
        {
            // Lines logged by the subscribers themselves are not sent, or they would cause an endless loop.
            if (isSending) return;
            isSending = true;
            Event(Message.Debug, line.Level, line.Text, ObjectOf(line.Context), StackOf(line.Exception));
            isSending = false;
        }
    }

    internal static SceneObject? ObjectOf(object? context) => context as SceneObject ?? (context as Component)?.Object;
    static string[] StackOf(Exception? exception) => exception?.StackTrace?.Split('\n') ?? [];
}
