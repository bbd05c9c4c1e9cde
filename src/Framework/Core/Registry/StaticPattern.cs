namespace Vrex;

/// <summary>A service without a scene object. No scene tells it when it begins and ends: its owner does.</summary>
public class StaticPattern : Sender, IStatic
{
    public override string Description
    {
        get => "[StaticPattern] ";
        set { }
    }

    public virtual bool IsEmpty => false;
    public virtual StaticType StaticType => StaticType.StaticPattern;

    public virtual void OnCreated() => SaveInstance();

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
