namespace Vrex;

/// <summary>Definition of a resource that the player can have, such as gold.</summary>
public class ReferenceResource : Reference
{
    /// <summary>Amount that a new player has.</summary>
    [Saved] public double defaultValue;

    /// <summary>Whether the resource is shown at the top of the screen, unless a filter decides.</summary>
    [Saved] public bool isVisible = true;

    /// <summary>Page that opens when the player clicks the resource.</summary>
    [Saved] public Page pageOnClick;

    /// <summary>UI element that shows the resource.</summary>
    [Saved] public UIItemType itemType = UIItemType.ItemResource;

    /// <summary>Whether the resource pays for permanent bonuses and nothing else. More of it is of no use to a player who can pay for all of them.</summary>
    public bool paysOnlyForBonuses;

    /// <summary>Resources whose gains are added to this resource, too.</summary>
    public List<ReferenceGetter> incrementSources = [];

    public ReferenceResource() => type = ReferenceType.Resources;
}

/// <summary>Definitions of all resources of a game.</summary>
public class ReferenceResources : ReferenceList<ReferenceResource>
{
    /// <summary>Ids of the resources that are shown at the top of the screen. Null for all visible ones.</summary>
    public List<string>? defaultFilter;

    /// <summary>Ids of the resources that are shown while a shop is open.</summary>
    public List<string>? filterShops;
}
