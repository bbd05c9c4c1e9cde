namespace Vrex;

/// <summary>Loads all models from a type of asset package, and places random ones at the spawn points of each new level.</summary>
public class GameObjectsLoader : SenderBehaviour, ISubscriber
{
    static readonly StaticType[] senders = [StaticType.UI, StaticType.UnitsContainer, StaticType.SceneManager];

    /// <summary>Name of the scene object whose active children are the spawn points.</summary>
    public string spawnsParentName = "";
    public AssetBundleType assetBundleType;

    /// <summary>Probability that a spawn point gets a model, 0 to 1.</summary>
    public float probability = 0.5f;

    /// <summary>Messages on which models are placed.</summary>
    public List<Message> spawnMessages = [Message.LevelLoaded, Message.HeroChase];

    Template[]? container;
    Routine? spawning;
    public IReadOnlyList<Template> Container => container ?? [];

    public virtual void Reaction(Message message, object?[] parameters)
    {
        // What the scene manager sends arrives twice, since the hub passes it on.
        if (spawnMessages.Contains(message) && !spawning.IsAlive()) spawning = StartRoutine(SpawnNextFrame());
        if (message == Message.SetPage && parameters.Get<Page>(0) == Page.Base && container == null) Load();
    }

    public virtual void Load() =>
        container = (ExtensionsBase.Instance(StaticType.AssetBundlesLoader) as IAssetBundlesLoader)?.GetAll<Template>(assetBundleType) ?? [];

    public virtual Transform? GetRandomSpawn() => FindSpawns().RandomElement();

    /// <summary>Places a random model at some of the spawn points.</summary>
    public virtual void Spawn()
    {
        foreach (var point in FindSpawns())
            if (GameRandom.Generator.NextSingle() < probability && Container.RandomElement() is { } model) PrepareModelToSpawn(InstantiateModel(model, point));
    }

    protected virtual List<Transform> FindSpawns() =>
        [.. (Scene.Find(spawnsParentName)?.Transform.Children ?? []).Where(point => point.Object.ActiveInScene)];

    /// <summary>Called for each new model. Override to prepare it further.</summary>
    protected virtual void PrepareModelToSpawn(SceneObject model) { }

    /// <summary>Creates the model with this index at a spawn point. An index that is too high creates the first model, -1 none.</summary>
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

    /// <summary>Creates a model with the position, rotation and scale of a spawn point, but not as its child.</summary>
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

    IEnumerator<Wait> SpawnNextFrame()
    {
        yield return Wait.NextFrame;
        Spawn();
    }
}
