namespace Vrex;

/// <summary>A service without a scene object. No scene tells it when it begins and ends: its owner does.</summary>
public class StaticPattern : IStatic
{
    readonly SubscriberList subscribers = new();

    public virtual string Description
    {
        get => "[StaticPattern] ";
        set { }
    }

    public virtual bool IsEmpty => false;
    public virtual StaticType StaticType => StaticType.StaticPattern;
    public IReadOnlyList<ISubscriber> Subscribers => subscribers.Present;

    public virtual void OnCreated() => SaveInstance();

    public virtual void OnDestroyed()
    {
        DeleteInstance();
        ExtensionsBase.RemoveSubscriber(StaticType.UI, this);
    }

    public virtual void Reaction(Message message, object?[] parameters) { }
    public void AddSubscriber(ISubscriber subscriber) => subscribers.AddOrReport(subscriber, this);
    public void RemoveSubscriber(ISubscriber subscriber) => subscribers.Remove(subscriber);
    public void Event(Message message, params object?[] parameters) => subscribers.Send(message, parameters);
    public void SaveInstance() => StaticContainer.Set(StaticType, this);
    public void DeleteInstance() => StaticContainer.Remove(this);
}
