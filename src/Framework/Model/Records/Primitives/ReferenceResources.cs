namespace Vrex;

/// <summary>All resources of the game.</summary>
public class ReferenceResources : ReferenceList<ReferenceResource>
{
    /// <summary>The ids of those that the player's panel shows; without a list it shows all visible ones.</summary>
    public List<string>? defaultFilter;

    /// <summary>The ids of those that it shows while a shop is open.</summary>
    public List<string>? filterShops;
}
