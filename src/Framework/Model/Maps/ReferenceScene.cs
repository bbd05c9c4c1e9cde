namespace Vrex;

/// <summary>A map that can be played, or a place between the battles.</summary>
public class ReferenceScene : Reference, IMapEntity
{
    /// <summary>The key of a text.</summary>
    public string description = "";

    /// <summary>The path of a large picture.</summary>
    public string picture = "";

    /// <summary>The scene to load.</summary>
    public string path = "";
    public List<MapTheme> themes = [];
    public bool isBattle;
    public MapType mapType;
    public bool isAvailable = true;

    /// <summary>The key of a text.</summary>
    public string location = "iMoscow";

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

    public override Dictionary<string, object?> Serialize() => new(base.Serialize())
    {
        ["description"] = description,
        ["path"] = path,
        ["picture"] = picture,
        ["isBattle"] = isBattle,
        ["mapType"] = (long)mapType,
        ["isAvailable"] = isAvailable,
        ["location"] = location,
    };

    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        if (dictionary is null) return;
        base.Deserealize(dictionary);
        description = dictionary.Extract<string>("description") ?? "";
        path = dictionary.Extract<string>("path") ?? "";
        picture = dictionary.Extract<string>("picture") ?? "";
        isBattle = dictionary.Extract<bool>("isBattle");
        mapType = (MapType)dictionary.Extract<long>("mapType");
        isAvailable = dictionary.Extract<bool>("isAvailable");
        location = dictionary.Extract<string>("location") ?? "";
    }
}

/// <summary>The maps of a game.</summary>
public class ReferenceScenes : ReferenceList<ReferenceScene>;
