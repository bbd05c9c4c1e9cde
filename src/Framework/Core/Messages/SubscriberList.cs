namespace Vrex;

/// <summary>
/// The receivers of one sender, in the order in which they came. The list may change while a message goes round: who
/// comes meanwhile gets it at the end, who leaves gets nothing more, and nobody is skipped or told twice.
/// </summary>
public sealed class SubscriberList
{
    readonly List<ISubscriber> receivers = [];

    /// <summary>Who left while a message goes round; they keep their places until it has arrived.</summary>
    readonly HashSet<ISubscriber> pendingRemovals = [];
    int deliveries;

    /// <summary>The receivers without those that have left or were destroyed.</summary>
    public IReadOnlyList<ISubscriber> Active => receivers.TrueForAll(IsActive) ? receivers : [.. receivers.Where(IsActive)];

    /// <summary>Those who are gone leave now: a sender that outlives scenes and seldom speaks would keep each of them in memory.</summary>
    public void Add(ISubscriber? receiver)
    {
        if (!receiver.IsAlive() || pendingRemovals.Remove(receiver) || receivers.Contains(receiver)) return;
        if (deliveries == 0) receivers.RemoveAll(static former => !former.IsAlive());
        receivers.Add(receiver);
    }

    public void Remove(ISubscriber receiver)
    {
        if (deliveries == 0) receivers.Remove(receiver);
        else if (receivers.Contains(receiver)) pendingRemovals.Add(receiver);
    }

    /// <summary>An error of one receiver is logged and keeps the message from nobody else.</summary>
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

/// <summary>Sends messages to everyone who subscribed, in the order of subscription.</summary>
public interface ISender : IDescribed
{
    IReadOnlyList<ISubscriber> Subscribers { get; }

    void AddSubscriber(ISubscriber subscriber);
    void RemoveSubscriber(ISubscriber subscriber);
    void Event(Message message, params object?[] parameters);
}

public static class SenderExtensions
{
    /// <summary>For senders to which nobody hands a missing receiver on purpose.</summary>
    public static void ReportMissingSubscriber(this ISender sender) => Log.Error($"Subscriber is null! {sender.Description}", sender);
}

/// <summary>Receives messages.</summary>
public interface ISubscriber : IDescribed
{
    /// <param name="parameters">Never missing; a message without data carries an empty array.</param>
    void Reaction(Message message, object?[] parameters);
}

/// <summary>Has a name for log lines.</summary>
public interface IDescribed
{
    string Description { get; set; }
}
