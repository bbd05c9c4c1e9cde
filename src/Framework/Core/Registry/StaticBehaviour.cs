namespace Vrex;

/// <summary>Base of services that are components. Registers the service when the component is created and unregisters it when it is destroyed.</summary>
public abstract class StaticBehaviour : SenderBehaviour, IStatic
{
    public override string Description => $"[{StaticType}] {Object.Name}";
    public virtual bool IsEmpty => false;
    public virtual StaticType StaticType => StaticType.StaticPattern;

    public virtual void Reaction(Message message, object?[] parameters) { }

    public void SaveInstance() => StaticContainer.Set(StaticType, this);
    public void DeleteInstance() => StaticContainer.Remove(this);

    protected override void OnMissingSubscriber() => this.ReportMissingSubscriber();

    protected override void OnCreated()
    {
        // A service below another object is created and destroyed with that object.
        if (Transform.Parent == null) Object.SurviveScenes();
        SaveInstance();
    }

    protected override void OnDestroyed()
    {
        Event(Message.DestroyStatic, StaticType);
        DeleteInstance();
    }
}

/// <summary>A service. Registered under a <see cref="Vrex.StaticType"/>, by which all other code finds it.</summary>
public interface IStatic : ISender, ISubscriber
{
    /// <summary>Whether the service counts as absent although it is registered.</summary>
    bool IsEmpty { get; }

    /// <summary>Key under which the service is registered.</summary>
    StaticType StaticType { get; }

    /// <summary>Registers this service under its key.</summary>
    void SaveInstance();

    /// <summary>Unregisters this service.</summary>
    void DeleteInstance();
}
