namespace Vrex;

/// <summary>A currency or another amount that the player has, such as "resources.gold".</summary>
public class ReferenceResource : Reference
{
    /// <summary>What a new player starts with.</summary>
    [Saved] public double defaultValue;

    /// <summary>Whether the player's panel shows it when no filter says otherwise.</summary>
    [Saved] public bool isVisible = true;

    /// <summary>The page that a click on it opens.</summary>
    [Saved] public Page pageOnClick;
    [Saved] public UIItemType itemType = UIItemType.ItemResource;

    /// <summary>Other resources whose gains are added to this one too.</summary>
    public List<ReferenceGetter> incrementSources = [];

    public ReferenceResource() => type = ReferenceType.Resources;
}

/// <summary>All resources of the game.</summary>
public class ReferenceResources : ReferenceList<ReferenceResource>
{
    /// <summary>The ids of those that the player's panel shows; without a list it shows all visible ones.</summary>
    public List<string>? defaultFilter;

    /// <summary>The ids of those that it shows while a shop is open.</summary>
    public List<string>? filterShops;
}
