namespace Vrex;

/// <summary>
/// Queue of messages that wait while an ad or another window is open. Sends one at a time at the end of a frame, highest priority
/// first. The UI hub calls <see cref="SendFromQueue()"/> whenever the player returns to the base page.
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

    public virtual void RemoveFromQueue(Page page, object? parameter = null)
    {
        if (queue.Find(entry => entry.Parameters.Get<Page>(0) == page && (parameter == null || entry.Parameters.Contains(parameter))) is { } found) queue.Remove(found);
    }

    /// <summary>Sends the waiting message with the highest priority at the end of the frame. Does nothing while another one is about to be sent.</summary>
    public virtual void SendFromQueue()
    {
        if (sendRoutine.IsAlive() || queue.Count == 0) return;
        var next = queue.MaxBy(entry => entry.Priority)!;
        Log.Info($"SendFromQueue: {next.Parameters.ToStringDebug()}".FormatString("color:magenta"));
        sendRoutine = StartRoutine(SendAtFrameEnd(next));
    }

    /// <summary>Same as <see cref="SendFromQueue()"/>. The page is ignored.</summary>
    public virtual void SendFromQueue(Page page) => SendFromQueue();

    /// <summary>Does nothing. Here the UI hub triggers the next message, not the window that closes.</summary>
    public virtual void CloseWindow(Page page) { }

    IEnumerator<Wait> SendAtFrameEnd(EventData next)
    {
        do yield return Wait.FrameEnd;
        while (FullScreenCover.IsShown);
        if (!UI.IsOnBasePage() || !queue.Remove(next)) yield break;
        next.Send();
    }
}

/// <summary>Queue of messages, mostly requests to open a window. A message waits while an ad or another window is open.</summary>
public interface IEventsQueue : IStatic
{
    /// <summary>Adds a message with priority 0. It is sent when no ad or other window is open.</summary>
    /// <inheritdoc cref="AddToQueue(StaticType, Message, bool, int, object?[])"/>
    void AddToQueue(StaticType emitter, Message message, bool immediate, params object?[] parameters);

    /// <summary>Adds a message. It is sent when no ad or other window is open.</summary>
    /// <param name="emitter">The service that receives the message.</param>
    /// <param name="immediate">Whether the queue tries at once to send its next message. If not, the message waits until the player returns to the base page.</param>
    /// <param name="priority">Messages with a higher priority are sent first.</param>
    void AddToQueue(StaticType emitter, Message message, bool immediate, int priority, params object?[] parameters);

    /// <summary>Removes the first waiting message that asks for this page.</summary>
    /// <param name="parameter">Parameter that the message must have, or null if any message for the page will do.</param>
    void RemoveFromQueue(Page page, object? parameter = null);

    /// <summary>Sends the next waiting message, unless an ad or another window is open.</summary>
    void SendFromQueue();

    /// <summary>Sends the next waiting message, unless an ad or another window is open.</summary>
    /// <param name="page">The page that the player has just left.</param>
    void SendFromQueue(Page page);

    /// <summary>Tells the queue that the window with this page has closed.</summary>
    void CloseWindow(Page page);
}

/// <summary>A message in the queue.</summary>
/// <param name="Emitter">The service that receives the message.</param>
/// <param name="Priority">Messages with a higher priority are sent first.</param>
public sealed record EventData(StaticType Emitter, Message Message, int Priority, object?[] Parameters)
{
    public void Send() => ExtensionsBase.Reaction(Emitter, Message, Parameters);
}
