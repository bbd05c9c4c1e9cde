namespace Vrex;

/// <summary>
/// Hands out one waiting message at a time, at the end of a frame, the most important first. Nothing opens under an ad,
/// nor in place of another window: what can't be sent waits until the hub asks again, on the way back to the base page.
/// </summary>
public class EventsQueue : StaticBehaviour, IEventsQueue
{
    readonly List<EventData> queue = [];
    Routine? sendRoutine;

    public override StaticType StaticType => StaticType.EventsQueue;

    public virtual void AddToQueue(StaticType emitter, Message message, bool immediate, params object?[] parameters) =>
        AddToQueue(emitter, message, immediate, priority: 0, parameters);

    public virtual void AddToQueue(StaticType emitter, Message message, bool immediate, int priority, params object?[] parameters)
    {
        queue.Add(new(emitter, message, priority, parameters));
        Log.Info($"Add event to queue: {emitter}, {message}, {immediate}, {parameters.ToStringDebug()}");
        if (immediate) SendFromQueue();
    }

    public virtual void RemoveFromQueue(Page page)
    {
        if (queue.Find(entry => entry.Parameters.Get<Page>(0) == page) is { } found) queue.Remove(found);
    }

    /// <summary>While one message is on its way this does nothing.</summary>
    public virtual void SendFromQueue()
    {
        if (sendRoutine.IsAlive() || queue.Count == 0) return;
        var next = queue.MaxBy(entry => entry.Priority)!;
        Log.Info($"SendFromQueue: {next.Parameters.ToStringDebug()}".FormatString("color:magenta"));
        sendRoutine = StartRoutine(SendAtFrameEnd(next));
    }

    public virtual void SendFromQueue(Page page) => SendFromQueue();
    public virtual void CloseWindow(Page page) { }

    IEnumerator<Wait> SendAtFrameEnd(EventData next)
    {
        do yield return Wait.FrameEnd;
        while (FullScreenCover.IsShown);
        if (!UI.IsOnBasePage() || !queue.Remove(next)) yield break;
        next.Send();
    }
}

/// <summary>Holds messages back, mostly requests for windows, until the player is free for them.</summary>
public interface IEventsQueue : IStatic
{
    /// <summary>As the other one, with priority 0.</summary>
    void AddToQueue(StaticType emitter, Message message, bool immediate, params object?[] parameters);

    /// <param name="emitter">The service that will get the message.</param>
    /// <param name="immediate">Whether the queue is asked to send at once.</param>
    /// <param name="priority">The highest goes first.</param>
    void AddToQueue(StaticType emitter, Message message, bool immediate, int priority, params object?[] parameters);

    /// <summary>Removes the first message that asks for this page.</summary>
    void RemoveFromQueue(Page page);

    void SendFromQueue();
    void SendFromQueue(Page page);

    /// <summary>Windows tell the queue that they have closed.</summary>
    void CloseWindow(Page page);
}

/// <summary>A message that waits for its turn.</summary>
public sealed record EventData(StaticType Emitter, Message Message, int Priority, object?[] Parameters)
{
    public void Send() => ExtensionsBase.Reaction(Emitter, Message, Parameters);
}
