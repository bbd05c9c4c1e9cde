namespace Vrex;

/// <summary>The scene manager. Loads the requested map or a random battle map, and announces each loaded scene.</summary>
public class Scenes : StaticBehaviour, ISceneManager
{
    const string MapsPath = "Entities/Maps";
    const float Begun = 0.85f, NearlyDone = 0.95f;

    /// <summary>Seconds in real time for which the loading window is visible before a battle map is loaded, which halts the screen.</summary>
    public float curtainTime;

    List<IMapEntity> maps = [];
    Dictionary<string, IMapEntity>? mapsDictionary;
    Routine? loading;

    /// <summary>Id of the only map that may be picked, set in the console. Below 0, all maps may be picked.</summary>
    int mapId = -1;

    public override StaticType StaticType => StaticType.SceneManager;

    /// <summary>Map of the current scene.</summary>
    public IMapEntity? CurrentMap { get; private set; }

    /// <summary>Whether the current scene is a battle.</summary>
    public bool InBattle => (CurrentMap ?? Maps[0]).IsBattle;

    public List<IMapEntity> Maps => maps.Count > 0 ? maps : maps = ReadMaps();

    /// <summary>Paths of the maps from which the last random map was picked.</summary>
    public List<string> BattleScenes { get; private set; } = [];

    /// <summary>Maps by path, ignoring case. If a path occurs twice, the first map wins.</summary>
    protected Dictionary<string, IMapEntity> MapsByPath =>
        mapsDictionary ??= Maps.DistinctBy(map => map.Path, StringComparer.OrdinalIgnoreCase).ToDictionary(map => map.Path, StringComparer.OrdinalIgnoreCase);

    public List<IMapEntity> GetMapsByType(MapType mapType) => Maps.FindAll(map => map.MapType == mapType);

    /// <summary>Returns the path of a random battle map that the player allows, or null if there is none.</summary>
    public virtual string? GetRandomMap()
    {
        BattleScenes = [.. Maps.Where(map => map is { IsBattle: true, IsAvailable: true } && (mapId < 0 || map.ID == mapId)).Select(map => map.Path)];
        return BattleScenes.RandomElement();
    }

    public override void Reaction(Message message, object?[] parameters)
    {
        switch (message, parameters.Get<Cheat>(0))
        {
            case (Message.LoadLevelRequest, _):
                Log.Info($"LoadLevelRequest: {parameters.ToStringDebug()}", this);
                LoadLevelRequest(parameters);
                break;
            case (Message.Cheat, Cheat.Slomo): Clock.Scale = Math.Max(parameters.Get<float>(0), 0); break;
            case (Message.Cheat, Cheat.SetMap): mapId = (int)parameters.Get<float>(0); break;
        }
    }

    protected virtual void LoadLevelRequest(object?[] parameters)
    {
        var name = parameters.Str() is { Length: > 0 } wanted ? wanted : GetRandomMap();
        if (GetMapEntity(name ?? "") is not { } map) return;
        SendEventOnRequest(map.Path, map);
        loading?.Stop();
        if (parameters.Get<bool>(0)) loading = StartRoutine(LoadAsync(map.Path));
        else LoadLevel(map.Path);
    }

    /// <summary>Announces the start of a battle before its map is loaded.</summary>
    protected virtual void SendEventOnRequest(string sceneName, IMapEntity map)
    {
        if (map.IsBattle) Event(Message.ToBattle, sceneName, map);
    }

    /// <summary>Returns the map with this path, or null.</summary>
    protected virtual IMapEntity? GetMapEntity(string path)
    {
        if (!MapsByPath.TryGetValue(path, out var map)) Log.Error($"Scene by name '{path}' is not found!", this);
        return map;
    }

    /// <summary>Loads a scene and announces the progress.</summary>
    protected virtual void LoadLevel(string sceneName)
    {
        Event(Message.LevelLoading, Begun);
        LoadLevelMethod(sceneName);
        Event(Message.LevelLoading, NearlyDone);
    }

    /// <summary>Loads a scene. Subclasses can load it from another source.</summary>
    protected virtual void LoadLevelMethod(string sceneName)
    {
        if (MapsByPath[sceneName].IsBattle) loading = StartRoutine(LoadBehindCurtain(sceneName));
        else Scene.Load(sceneName);
    }

    /// <summary>Reads the scene's file in one frame, and creates its objects in the next.</summary>
    protected virtual IEnumerator<Wait> LoadAsync(string sceneName)
    {
        Event(Message.LevelLoading, 0f);
        yield return Wait.NextFrame;
        Resources.Load<Template>(sceneName);
        Event(Message.LevelLoading, 0.5f);
        yield return Wait.NextFrame;
        Scene.Load(sceneName);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Scene.Loaded += OnSceneLoaded;
        CurrentMap = Maps[0];
    }

    protected override void OnFirstFrame()
    {
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
        ExtensionsBase.AddSubscriber(StaticType.Console, this);
        ListenToMatch();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Scene.Loaded -= OnSceneLoaded;
    }

    IEnumerator<Wait> LoadBehindCurtain(string sceneName)
    {
        var end = Clock.RealTime + curtainTime;
        do yield return Wait.NextFrame;
        while (Clock.RealTime < end);
        Scene.Load(sceneName);
    }

    void ListenToMatch()
    {
        ExtensionsBase.AddSubscriber(StaticType.Connector, this);
        ExtensionsBase.AddSubscriber(StaticType.Master, this);
    }

    void OnSceneLoaded()
    {
        ListenToMatch();
        var map = CurrentMap = MapsByPath.GetValueOrDefault(Scene.Name) ?? Improvise(Scene.Name);
        if (!map.IsBattle) (ExtensionsBase.Instance(StaticType.CursorController) as ICursorController)?.EnableCursor(true);
        Event(Message.LevelLoading, 1f);
        Log.Info($"LevelLoaded: current.ID '{map.ID}', current.Path '{map.Path}', current.IsBattle '{map.IsBattle}'!".FormatString("color:orange"), this);
        Event(Message.LevelLoaded, map.ID, map.Path, map.IsBattle, map);
    }

    IMapEntity Improvise(string scene)
    {
        Log.Error($"{scene} is absent in maps, fix it!", this);
        return MapsByPath[scene] = new MapEntitySimple(scene);
    }

    static List<IMapEntity> ReadMaps() =>
        ExtensionsBase.GetRefs<ReferenceScenes>(ReferenceType.Scenes) is { items: [_, ..] configured } ? [.. configured]
        : CatalogueLoader.LoadAll<MapEntity>(MapsPath) is [_, ..] described ? [.. described]
        : [new MapEntitySimple(Scene.Name)];
}

/// <summary>Scene manager that loads scenes from content packages, whether or not the catalogue contains them.</summary>
public class ScenesFromBundles : Scenes
{
    static IAssetBundlesLoader? Packages => ExtensionsBase.Instance(StaticType.AssetBundlesLoader) as IAssetBundlesLoader;

    public override string? GetRandomMap() => Packages?.GetAllScenesPath(AssetBundleType.Scenes).RandomElement();

    protected override void SendEventOnRequest(string sceneName, IMapEntity map) { }
    protected override void LoadLevelMethod(string sceneName) => Packages?.LoadSceneFullPath(AssetBundleType.Scenes, sceneName);

    protected override IMapEntity? GetMapEntity(string path)
    {
        if (MapsByPath.TryGetValue(path, out var map)) return map;
        Log.Info($"Scene by name '{path}' is not found!", this);
        return path == "" ? null : MapsByPath[path] = new MapEntitySimple(path);
    }
}
