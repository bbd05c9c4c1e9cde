namespace Vrex;

/// <summary>Base of components that send messages to subscribers.</summary>
public abstract class SenderBehaviour : DescribedBehaviour, ISender
{
    readonly SubscriberList subscribers = new();

    public IReadOnlyList<ISubscriber> Subscribers => subscribers.Active;

    /// <summary>Adds a receiver for this component's messages. Null and receivers already in the list are ignored.</summary>
    public void AddSubscriber(ISubscriber? subscriber) => subscribers.Add(subscriber, OnMissingSubscriber);
    public void RemoveSubscriber(ISubscriber subscriber) => subscribers.Remove(subscriber);
    public void Event(Message message, params object?[] parameters) => subscribers.Send(message, parameters);

    /// <summary>Called when somebody tries to subscribe a missing receiver. Override to report it.</summary>
    protected virtual void OnMissingSubscriber() { }
}

/// <summary>Base of senders that are not components.</summary>
public abstract class Sender : ISender
{
    readonly SubscriberList subscribers = new();

    public abstract string Description { get; set; }

    public IReadOnlyList<ISubscriber> Subscribers => subscribers.Active;

    /// <summary>Adds a receiver for this sender's messages. Null and receivers already in the list are ignored.</summary>
    public void AddSubscriber(ISubscriber? subscriber) => subscribers.Add(subscriber, OnMissingSubscriber);
    public void RemoveSubscriber(ISubscriber subscriber) => subscribers.Remove(subscriber);
    public void Event(Message message, params object?[] parameters) => subscribers.Send(message, parameters);

    /// <summary>Called when somebody tries to subscribe a missing receiver. Override to report it.</summary>
    protected virtual void OnMissingSubscriber() { }
}

/// <summary>Base of components that log lines identify by class and object name.</summary>
public abstract class DescribedBehaviour : MonoBehaviourBase, IDescribed
{
    public virtual string Description
    {
        get => $"[{GetType().Name}] {Object.Name}";
        set => Object.Name = value;
    }
}
