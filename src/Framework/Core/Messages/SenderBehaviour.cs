namespace Vrex;

/// <summary>A component that tells its subscribers what happens to it.</summary>
public abstract class SenderBehaviour : DescribedBehaviour, ISender
{
    readonly SubscriberList subscribers = new();

    public IReadOnlyList<ISubscriber> Subscribers => subscribers.Active;

    /// <summary>One that is missing, or listed already, is passed over.</summary>
    public void AddSubscriber(ISubscriber? subscriber)
    {
        if (!subscriber.IsAlive()) OnMissingSubscriber();
        subscribers.Add(subscriber);
    }

    public void RemoveSubscriber(ISubscriber subscriber) => subscribers.Remove(subscriber);
    public void Event(Message message, params object?[] parameters) => subscribers.Send(message, parameters);

    /// <summary>For a sender whose callers are expected to know whom they bring.</summary>
    protected virtual void OnMissingSubscriber() { }
}

/// <summary>The same for a sender that is no component.</summary>
public abstract class Sender : ISender
{
    readonly SubscriberList subscribers = new();

    public abstract string Description { get; set; }
    public IReadOnlyList<ISubscriber> Subscribers => subscribers.Active;

    /// <inheritdoc cref="SenderBehaviour.AddSubscriber"/>
    public void AddSubscriber(ISubscriber? subscriber)
    {
        if (!subscriber.IsAlive()) OnMissingSubscriber();
        subscribers.Add(subscriber);
    }

    public void RemoveSubscriber(ISubscriber subscriber) => subscribers.Remove(subscriber);
    public void Event(Message message, params object?[] parameters) => subscribers.Send(message, parameters);

    /// <inheritdoc cref="SenderBehaviour.OnMissingSubscriber"/>
    protected virtual void OnMissingSubscriber() { }
}

/// <summary>A component that log lines know by its class and its object.</summary>
public abstract class DescribedBehaviour : MonoBehaviourBase, IDescribed
{
    public virtual string Description
    {
        get => $"[{GetType().Name}] {Object.Name}";
        set => Object.Name = value;
    }
}
