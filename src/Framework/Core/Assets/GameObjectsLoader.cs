namespace Vrex;

/// <summary>Takes all models of one kind of package and, when a level begins, puts some of them at the scene's spawn points.</summary>
public class GameObjectsLoader : SenderBehaviour, ISubscriber
{
    static readonly StaticType[] senders = [StaticType.UI, StaticType.UnitsContainer, StaticType.SceneManager];

    /// <summary>The active children of the object with this name are the spawn points.</summary>
    public string spawnsParentName = "";
    public AssetBundleType assetBundleType;

    /// <summary>That a spawn point gets a model.</summary>
    public float probability = 0.5f;
    public List<Message> spawnMessages = [Message.LevelLoaded, Message.HeroChase];

    Template[]? container;

    public IReadOnlyList<Template> Container => container ?? [];

    public virtual void Reaction(Message message, object?[] parameters)
    {
        if (spawnMessages.Contains(message)) StartRoutine(SpawnNextFrame());
        if (message == Message.SetPage && parameters.Get<Page>(0) == Page.Base && container == null) Load();
    }

    public virtual void Load() =>
        container = (ExtensionsBase.Instance(StaticType.AssetBundlesLoader) as IAssetBundlesLoader)?.GetAll<Template>(assetBundleType) ?? [];

    public virtual Transform? GetRandomSpawn() => FindSpawns().RandomElement();

    public virtual void Spawn()
    {
        foreach (var point in FindSpawns())
            if (GameRandom.Source.NextSingle() < probability && Container.RandomElement() is { } model) PrepareModelToSpawn(InstantiateModel(model, point));
    }

    protected virtual List<Transform> FindSpawns() =>
        [.. (Scene.Find(spawnsParentName)?.Transform.Children ?? []).Where(point => point.Object.ActiveInScene)];

    /// <summary>For loaders whose models need more than a place.</summary>
    protected virtual void PrepareModelToSpawn(SceneObject model) { }

    /// <summary>The first model stands in for one that is not there; -1 is none.</summary>
    protected virtual SceneObject? InstantiateModel(int index, Transform parent, IReadOnlyList<Template> container)
    {
        if (index < 0)
        {
            Log.Info($"Try to choose incorrect unit model '{index}'", this);
            return null;
        }
        if (index >= container.Count)
        {
            Log.Info($"Try to choose incorrect unit model '{index}/{container.Count}'", this);
            index = 0;
        }
        return container.Count == 0 ? null : InstantiateModel(container[index], parent);
    }

    /// <summary>It stands where the point is and as large, but does not hang below it.</summary>
    protected virtual SceneObject InstantiateModel(Template resource, Transform parent)
    {
        var model = resource.Create();
        model.Transform.Position = parent.Position;
        model.Transform.Rotation = parent.Rotation;
        model.Transform.LocalScale = parent.LocalScale;
        Log.Info($"[{resource.Name.FormatString("color:yellow")}] instantiated asset", this);
        return model;
    }

    protected override void OnFirstFrame()
    {
        foreach (var sender in senders) ExtensionsBase.AddSubscriber(sender, this);
    }

    protected override void OnDestroyed()
    {
        foreach (var sender in senders) ExtensionsBase.RemoveSubscriber(sender, this);
    }

    IEnumerator<Wait> SpawnNextFrame()
    {
        yield return Wait.NextFrame;
        Spawn();
    }
}
