namespace Vrex;

/// <summary>A scene as the content describes it: a map to play, or a place between the battles.</summary>
public class MapEntity : IMapEntity
{
    /// <summary>The keys of texts.</summary>
    public string title = "";
    public string Description { get; set; } = "";
    public string Location { get; set; } = "iMoscow";
    public int ID { get; set; }
    public UIItemType type = UIItemType.None;

    /// <summary>For its card, and for the loading window.</summary>
    [PicturePath] public string Icon { get; set; } = "";
    [PicturePath] public string picture = "";

    /// <summary>The scene to load.</summary>
    public string Path { get; set; } = "";
    public List<MapTheme> Themes { get; set; } = [];
    public bool IsBattle { get; set; }
    public MapType MapType { get; set; }
    public bool IsAvailable { get; set; } = true;

    public string Name { get => title; set => title = value; }
    public UIItemType ItemType { get => type; set => type = value; }
    public Picture? IconSprite => CatalogueLoader.LoadPicture(CatalogueLoader.MapPictures, Icon);
    public Picture? PictureSprite => CatalogueLoader.LoadPicture(CatalogueLoader.MapPictures, picture);
}

/// <summary>Stands for a scene that no map describes. Such a scene counts as a battle.</summary>
public class MapEntitySimple : IMapEntity
{
    public MapEntitySimple(string path)
    {
        Path = path;
        Log.Info($"Create map: {path}");
    }

    public bool IsBattle => true;
    public MapType MapType => MapType.Battle;
    public UIItemType ItemType => UIItemType.ItemMap;
    public bool IsAvailable { get; set; }
    public string Path { get; set; }
    public string Location { get; set; } = "";
    public List<MapTheme> Themes { get; set; } = [];
    public Picture? IconSprite { get; set; }
    public Picture? PictureSprite { get; set; }
    public int ID { get; set; }
    public string Name { get; set; } = "";
    public string Description { get; set; } = "";
    public string Icon { get; set; } = "";
}
