namespace Vrex;

/// <summary>A service that builds the game's world once the profile is loaded.</summary>
public interface IWorldBuilder
{
    /// <summary>Whether building has ended. Also true if it failed.</summary>
    bool HasBuilt { get; }
}
