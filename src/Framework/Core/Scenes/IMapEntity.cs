namespace Vrex;

/// <summary>A playable map.</summary>
public interface IMapEntity : IEntity
{
    /// <summary>Whether the player allows this map in the random selection.</summary>
    bool IsAvailable { get; set; }

    /// <summary>Whether battles take place on this map.</summary>
    bool IsBattle { get; }

    /// <summary>Path of the map's scene.</summary>
    string Path { get; }

    /// <summary>Text key of the place where the map lies.</summary>
    string Location { get; }
    List<MapTheme> Themes { get; }
    MapType MapType { get; }
    Picture? IconSprite { get; }

    /// <summary>Large picture for the loading screen.</summary>
    Picture? PictureSprite { get; }
}

/// <summary>An entry of a catalogue, such as a map, weapon or option.</summary>
public interface IEntity
{
    /// <summary>Number of the entry, unique within its catalogue.</summary>
    int ID { get; }
    string Name { get; }
    string Description { get; }

    /// <summary>Path of the entry's picture.</summary>
    string Icon { get; }
    UIItemType ItemType { get; }
}

/// <summary>Purposes of a map.</summary>
public enum MapType { None = 0, Loading = 1, Hangar = 2, Tutorial = 3, Battle = 4 }

/// <summary>Visual themes of a map.</summary>
public enum MapTheme { Common = 0, Military = 1, Building = 2, Apocalyptic = 3 }
