namespace Vrex;

/// <summary>Holds the configuration that every game has. Each game adds its own kinds in a subclass.</summary>
public class ReferencesContainerBase : StaticBehaviour, IReferencesContainer
{
    public ReferenceResources resources = new();
    public ReferenceStrings strings = new();
    public ReferencePurchases purchases = new();
    public ReferenceBools bools = new();
    public ReferenceLongs longs = new();

    /// <summary>What a game adds to lists that it has in common with others. A record with the id of a common one takes its place.</summary>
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

    /// <summary>A game answers its own kinds and leaves the others to this.</summary>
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

/// <summary>Single records of the kinds that every game has.</summary>
public class MoreRecords
{
    public List<ReferenceResource> resources = [];
    public List<ReferenceString> strings = [];
    public List<ReferencePurchase> purchases = [];
    public List<ReferenceBool> bools = [];
    public List<ReferenceLong> longs = [];
}

/// <summary>Holds the configuration of the running game.</summary>
public interface IReferencesContainer : IStatic
{
    T? GetRefs<T>(ReferenceType type) where T : ReferenceCollection;
}
