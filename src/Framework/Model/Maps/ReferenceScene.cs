namespace Vrex;

/// <summary>A map that can be played, or a place between the battles.</summary>
public class ReferenceScene : Reference, IMapEntity
{
    /// <summary>The key of a text.</summary>
    [Saved] public string Description { get; set; } = "";

    /// <summary>The scene to load.</summary>
    [Saved] public string Path { get; set; } = "";

    /// <summary>The path of a large picture.</summary>
    [Saved] public string picture = "";

    public List<MapTheme> Themes { get; set; } = [];
    [Saved] public bool IsBattle { get; set; }
    [Saved] public MapType MapType { get; set; }
    [Saved] public bool IsAvailable { get; set; } = true;

    /// <summary>The key of a text.</summary>
    [Saved] public string Location { get; set; } = "iMoscow";

    public ReferenceScene() => type = ReferenceType.Scenes;

    public int ID { get; set; }
    public UIItemType ItemType => UIItemType.ItemMap;
    public Picture? IconSprite => Resources.Load<Picture>(Icon);
    public Picture? PictureSprite => Resources.Load<Picture>(picture);
}

/// <summary>The maps of a game.</summary>
public class ReferenceScenes : ReferenceList<ReferenceScene>;
