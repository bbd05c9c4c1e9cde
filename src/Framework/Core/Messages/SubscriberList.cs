namespace Vrex;

/// <summary>
/// Receivers of one sender's messages, in the order of subscription. The list may change while a message is being sent: new
/// receivers get the message last, removed ones no longer get it, and nobody is skipped or called twice.
/// </summary>
public sealed class SubscriberList
{
    readonly List<ISubscriber> receivers = [];

    /// <summary>
    /// Receivers removed while a message is being sent. They stay in <see cref="receivers"/> until it has been delivered, so that
    /// no index shifts.
    /// </summary>
    readonly HashSet<ISubscriber> pendingRemovals = [];

    /// <summary>Number of messages being sent right now. A receiver may send another one while handling the first.</summary>
    int deliveries;

    /// <summary>Receivers that were neither removed nor destroyed.</summary>
    public IReadOnlyList<ISubscriber> Active => receivers.TrueForAll(IsActive) ? receivers : [.. receivers.Where(IsActive)];

    /// <summary>
    /// Adds a receiver, unless it is missing or already in the list. Also drops destroyed receivers: otherwise a sender that
    /// outlives scenes and rarely sends would keep them in memory.
    /// </summary>
    /// <param name="onMissing">Called if the receiver is missing.</param>
    public void Add(ISubscriber? receiver, Action? onMissing = null)
    {
        if (!receiver.IsAlive()) onMissing?.Invoke();
        if (!receiver.IsAlive() || pendingRemovals.Remove(receiver) || receivers.Contains(receiver)) return;
        if (deliveries == 0) receivers.RemoveAll(static former => !former.IsAlive());
        receivers.Add(receiver);
    }

    public void Remove(ISubscriber receiver)
    {
        if (deliveries == 0) receivers.Remove(receiver);
        else if (receivers.Contains(receiver)) pendingRemovals.Add(receiver);
    }

    /// <summary>Sends a message to all receivers. If one throws, the error is logged, and the remaining receivers still get the message.</summary>
    public void Send(Message message, object?[] parameters)
    {
        deliveries++;
        for (var i = 0; i < receivers.Count; i++) Deliver(receivers[i], message, parameters);
        if (--deliveries == 0) ApplyRemovals();
    }

    bool IsActive(ISubscriber receiver) => receiver.IsAlive() && !pendingRemovals.Contains(receiver);

    void Deliver(ISubscriber receiver, Message message, object?[] parameters)
    {
        if (pendingRemovals.Contains(receiver)) return;
        if (!receiver.IsAlive())
        {
            pendingRemovals.Add(receiver);
            return;
        }
        try { receiver.Reaction(message, parameters); }
        catch (Exception error) { Log.Error(error, receiver); }
    }

    void ApplyRemovals()
    {
        if (pendingRemovals.Count == 0) return;
        receivers.RemoveAll(pendingRemovals.Contains);
        pendingRemovals.Clear();
    }
}

/// <summary>Sends messages to its subscribers, in the order of subscription.</summary>
public interface ISender : IDescribed
{
    /// <summary>Subscribers that still exist.</summary>
    IReadOnlyList<ISubscriber> Subscribers { get; }

    void AddSubscriber(ISubscriber subscriber);
    void RemoveSubscriber(ISubscriber subscriber);

    /// <summary>Sends a message to all subscribers.</summary>
    void Event(Message message, params object?[] parameters);
}

public static class SenderExtensions
{
    /// <summary>Logs an error about a missing receiver. For senders that are never given null on purpose.</summary>
    public static void ReportMissingSubscriber(this ISender sender) => Log.Error($"Subscriber is null! {sender.Description}", sender);
}

/// <summary>Receives messages.</summary>
public interface ISubscriber : IDescribed
{
    /// <summary>Handles a message.</summary>
    /// <param name="parameters">Data of the message, as listed at its <see cref="Message"/> member. Never null; empty if there is none.</param>
    void Reaction(Message message, object?[] parameters);
}

/// <summary>Something with a description for log lines.</summary>
public interface IDescribed
{
    /// <summary>Name of the object for log lines.</summary>
    string Description { get; set; }
}
