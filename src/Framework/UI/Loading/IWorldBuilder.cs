namespace Vrex;

/// <summary>Builds a world as soon as the profile has been read.</summary>
public interface IWorldBuilder
{
    /// <summary>Also true if it could not be built.</summary>
    bool HasBuilt { get; }
}
