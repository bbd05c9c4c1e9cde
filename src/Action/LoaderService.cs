namespace Vrex;

/// <summary>A loader of models that everybody can find as a service.</summary>
public abstract class LoaderService : GameObjectsLoader, IStatic
{
    readonly SubscriberList subscribers = new();

    public abstract StaticType StaticType { get; }
    public bool IsEmpty => false;
    public IReadOnlyList<ISubscriber> Subscribers => subscribers.Present;
    public override string Description => $"[{StaticType}] {Object.Name}";

    public void AddSubscriber(ISubscriber subscriber) => subscribers.Add(subscriber);
    public void RemoveSubscriber(ISubscriber subscriber) => subscribers.Remove(subscriber);
    public void Event(Message message, params object?[] parameters) => subscribers.Send(message, parameters);
    public void SaveInstance() => StaticContainer.Set(StaticType, this);
    public void DeleteInstance() => StaticContainer.Remove(this);

    protected override void OnCreated()
    {
        if (Transform.Parent == null) Object.SurviveScenes();
        SaveInstance();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        DeleteInstance();
    }
}
