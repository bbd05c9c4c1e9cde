namespace Vrex;

/// <summary>A map that can be played.</summary>
public interface IMapEntity : IEntity
{
    /// <summary>Whether the player allows it in the random choice.</summary>
    bool IsAvailable { get; set; }
    bool IsBattle { get; }
    string Path { get; }
    string Location { get; }
    List<MapTheme> Themes { get; }
    MapType MapType { get; }
    Picture? IconSprite { get; }
    Picture? PictureSprite { get; }
}

/// <summary>An entry of a catalogue.</summary>
public interface IEntity
{
    /// <summary>Unique within its catalogue.</summary>
    int ID { get; }
    string Name { get; }
    string Description { get; }
    string Icon { get; }
    UIItemType ItemType { get; }
}

/// <summary>What a map is for.</summary>
public enum MapType { None = 0, Loading = 1, Hangar = 2, Tutorial = 3, Battle = 4 }

/// <summary>The looks a map can have.</summary>
public enum MapTheme { Common = 0, Military = 1, Building = 2, Apocalyptic = 3 }
