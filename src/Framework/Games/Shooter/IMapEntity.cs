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
