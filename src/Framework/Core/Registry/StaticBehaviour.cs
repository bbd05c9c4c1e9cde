namespace Vrex;

/// <summary>A service that lives on a scene object: it registers when it is created and leaves when it is destroyed.</summary>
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
        // One that is part of something larger comes and goes with that.
        if (Transform.Parent == null) Object.SurviveScenes();
        SaveInstance();
    }

    protected override void OnDestroyed()
    {
        Event(Message.DestroyStatic, StaticType);
        DeleteInstance();
        ExtensionsBase.RemoveSubscriber(StaticType.UI, this);
    }
}

/// <summary>A service: there is one under each <see cref="Vrex.StaticType"/>, and everyone can find it there.</summary>
public interface IStatic : ISender, ISubscriber
{
    /// <summary>Whether the service counts as absent although it is registered.</summary>
    bool IsEmpty { get; }

    StaticType StaticType { get; }

    void SaveInstance();
    void DeleteInstance();
}
