namespace Vrex;

/// <summary>
/// Base of services that are no components. No scene creates or destroys them, so the owner calls <see cref="OnCreated"/> and
/// <see cref="OnDestroyed"/>.
/// </summary>
public class StaticPattern : Sender, IStatic
{
    public override string Description
    {
        get => "[StaticPattern] ";
        set { }
    }

    public virtual bool IsEmpty => false;
    public virtual StaticType StaticType => StaticType.StaticPattern;

    /// <summary>Registers the service. Called by its owner.</summary>
    public virtual void OnCreated() => SaveInstance();

    /// <summary>Unregisters the service. Called by its owner.</summary>
    public virtual void OnDestroyed()
    {
        DeleteInstance();
        ExtensionsBase.RemoveSubscriber(StaticType.UI, this);
    }

    public virtual void Reaction(Message message, object?[] parameters) { }
    public void SaveInstance() => StaticContainer.Set(StaticType, this);
    public void DeleteInstance() => StaticContainer.Remove(this);

    protected override void OnMissingSubscriber() => this.ReportMissingSubscriber();
}
