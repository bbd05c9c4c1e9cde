namespace Vrex;

/// <summary>Catalogue entry of a scene: a battle map, or a lobby or loading scene between battles.</summary>
public class MapEntity : IMapEntity
{
    /// <summary>Key of the text with the map's name.</summary>
    public string title = "";

    public string Description { get; set; } = "";

    /// <summary>Text key of the place where the map is set, such as a city.</summary>
    public string Location { get; set; } = "iMoscow";
    public int ID { get; set; }
    public UIItemType type = UIItemType.None;

    /// <summary>Picture on the map's card.</summary>
    [PicturePath] public string Icon { get; set; } = "";

    /// <summary>Picture for the loading window.</summary>
    [PicturePath] public string picture = "";

    /// <summary>Path of the scene.</summary>
    public string Path { get; set; } = "";

    public List<MapTheme> Themes { get; set; } = [];
    public bool IsBattle { get; set; }
    public MapType MapType { get; set; }

    /// <summary>Whether the player allows the map to be picked at random.</summary>
    public bool IsAvailable { get; set; } = true;

    public string Name { get => title; set => title = value; }
    public UIItemType ItemType { get => type; set => type = value; }
    public Picture? IconSprite => CatalogueLoader.LoadPicture(CatalogueLoader.MapPictures, Icon);
    public Picture? PictureSprite => CatalogueLoader.LoadPicture(CatalogueLoader.MapPictures, picture);
}

/// <summary>Entry for a scene that the catalogue does not contain. Such a scene counts as a battle.</summary>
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

    /// <summary>Text key of the place where the map is set, such as a city.</summary>
    public string Location { get; set; } = "";
    public List<MapTheme> Themes { get; set; } = [];
    public Picture? IconSprite { get; set; }
    public Picture? PictureSprite { get; set; }
    public int ID { get; set; }
    public string Name { get; set; } = "";
    public string Description { get; set; } = "";
    public string Icon { get; set; } = "";
}
