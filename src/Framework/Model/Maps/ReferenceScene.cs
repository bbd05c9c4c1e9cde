namespace Vrex;

/// <summary>A map that can be played, or a place between the battles.</summary>
public class ReferenceScene : Reference, IMapEntity
{
    /// <summary>The key of a text.</summary>
    [Saved] public string description = "";

    /// <summary>The path of a large picture.</summary>
    [Saved] public string picture = "";

    /// <summary>The scene to load.</summary>
    [Saved] public string path = "";
    public List<MapTheme> themes = [];
    [Saved] public bool isBattle;
    [Saved] public MapType mapType;
    [Saved] public bool isAvailable = true;

    /// <summary>The key of a text.</summary>
    [Saved] public string location = "iMoscow";

    public ReferenceScene() => type = ReferenceType.Scenes;

    public int ID { get; set; }
    public bool IsAvailable { get => isAvailable; set => isAvailable = value; }
    public bool IsBattle => isBattle;
    public string Path => path;
    public string Location => location;
    public List<MapTheme> Themes => themes;
    public MapType MapType => mapType;
    public string Description { get => description; set => description = value; }
    public UIItemType ItemType => UIItemType.ItemMap;
    public Picture? IconSprite => MonoBehaviourBase.ResourcesLoader?.Load<Picture>(Icon);
    public Picture? PictureSprite => MonoBehaviourBase.ResourcesLoader?.Load<Picture>(picture);
}

/// <summary>The maps of a game.</summary>
public class ReferenceScenes : ReferenceList<ReferenceScene>;
