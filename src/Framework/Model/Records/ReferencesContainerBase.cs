namespace Vrex;

/// <summary>Service with the configuration that all games have in common. Subclasses add the collections of their game.</summary>
public class ReferencesContainerBase : StaticBehaviour, IReferencesContainer
{
    public ReferenceResources resources = new();

    /// <summary>Definitions of the player's saved texts, such as the name. Not the translations.</summary>
    public ReferenceStrings strings = new();
    public ReferencePurchases purchases = new();

    /// <summary>Definitions of the player's saved yes-or-no values.</summary>
    public ReferenceBools bools = new();

    /// <summary>Definitions of the player's saved whole numbers.</summary>
    public ReferenceLongs longs = new();

    /// <summary>Records that a game adds to the common collections. A record with an existing id replaces the common one.</summary>
    public MoreRecords more = new();

    public override StaticType StaticType => StaticType.ReferencesContainer;

    public T? GetRefs<T>(ReferenceType type) where T : ReferenceCollection => Find(type) as T;

    protected override void OnCreated()
    {
        resources.Add(more.resources);
        strings.Add(more.strings);
        purchases.Add(more.purchases);
        bools.Add(more.bools);
        longs.Add(more.longs);
        base.OnCreated();
    }

    /// <summary>Returns the collection of a type, or null. Subclasses handle the types of their game and leave the others to this method.</summary>
    protected virtual ReferenceCollection? Find(ReferenceType type) => type switch
    {
        ReferenceType.Resources => resources,
        ReferenceType.Strings => strings,
        ReferenceType.Purchases => purchases,
        ReferenceType.Bools => bools,
        ReferenceType.Longs => longs,
        _ => null,
    };
}

/// <summary>Records that a game adds to the collections that all games have in common.</summary>
public class MoreRecords
{
    public List<ReferenceResource> resources = [];
    public List<ReferenceString> strings = [];
    public List<ReferencePurchase> purchases = [];
    public List<ReferenceBool> bools = [];
    public List<ReferenceLong> longs = [];
}

/// <summary>Service with the configuration of the running game.</summary>
public interface IReferencesContainer : IStatic
{
    /// <summary>Returns the configuration records of a type, or null if the game has none.</summary>
    T? GetRefs<T>(ReferenceType type) where T : ReferenceCollection;
}
