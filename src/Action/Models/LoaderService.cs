namespace Vrex;

/// <summary>Base of the model loaders that are registered as services.</summary>
public abstract class LoaderService : GameObjectsLoader, IStatic
{
    public abstract StaticType StaticType { get; }
    public bool IsEmpty => false;
    public override string Description => $"[{StaticType}] {Object.Name}";

    public void SaveInstance() => StaticContainer.Set(StaticType, this);
    public void DeleteInstance() => StaticContainer.Remove(this);

    protected override void OnCreated()
    {
        if (Transform.Parent == null) Object.SurviveScenes();
        SaveInstance();
    }

    protected override void OnDestroyed() => DeleteInstance();
}
