namespace Vrex;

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
