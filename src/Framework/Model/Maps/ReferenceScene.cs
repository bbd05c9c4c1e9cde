namespace Vrex;

/// <summary>Map that can be played, or a scene between battles such as a hangar.</summary>
public class ReferenceScene : Reference, IMapEntity
{
    /// <summary>Text key of the description.</summary>
    [Saved] public string Description { get; set; } = "";

    /// <summary>Path of the scene to load.</summary>
    [Saved] public string Path { get; set; } = "";

    /// <summary>Path of a large picture of the map.</summary>
    [Saved, PicturePath] public string picture = "";

    public List<MapTheme> Themes { get; set; } = [];

    /// <summary>Whether battles take place on the map.</summary>
    [Saved] public bool IsBattle { get; set; }
    [Saved] public MapType MapType { get; set; }

    /// <summary>Whether the map can come up in a random choice.</summary>
    [Saved] public bool IsAvailable { get; set; } = true;

    /// <summary>Text key of the place where the map lies.</summary>
    [Saved] public string Location { get; set; } = "iMoscow";

    public ReferenceScene() => type = ReferenceType.Scenes;

    /// <summary>Number of the map, unique within its catalogue.</summary>
    public int ID { get; set; }
    public UIItemType ItemType => UIItemType.ItemMap;
    public Picture? IconSprite => Resources.Load<Picture>(Icon);
    public Picture? PictureSprite => Resources.Load<Picture>(picture);
}

/// <summary>All maps of a game.</summary>
public class ReferenceScenes : ReferenceList<ReferenceScene>;
