namespace Vrex;

/// <summary>A scene as the content describes it: a map to play, or a place between the battles.</summary>
public class MapEntity : IMapEntity
{
    /// <summary>The keys of texts.</summary>
    public string title = "", description = "", location = "iMoscow";
    public int id;
    public UIItemType type = UIItemType.None;

    /// <summary>For its card, and for the loading window.</summary>
    public string icon = "", picture = "";

    /// <summary>The scene to load.</summary>
    public string path = "";
    public List<MapTheme> themes = [];
    public bool isBattle;
    public MapType mapType;
    public bool isAvailable = true;

    public string Name { get => title; set => title = value; }
    public int ID { get => id; set => id = value; }
    public UIItemType ItemType { get => type; set => type = value; }
    public string Description { get => description; set => description = value; }
    public string Icon { get => icon; set => icon = value; }
    public bool IsAvailable { get => isAvailable; set => isAvailable = value; }
    public Picture? IconSprite => Entries.Picture(Entries.MapPictures, icon);
    public Picture? PictureSprite => Entries.Picture(Entries.MapPictures, picture);
    public string Path => path;
    public List<MapTheme> Themes => themes;
    public bool IsBattle => isBattle;
    public MapType MapType => mapType;
    public string Location => location;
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
