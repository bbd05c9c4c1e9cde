namespace Vrex;

/// <summary>Holds the configuration that every game has. Each game adds its own kinds in a subclass.</summary>
public class ReferencesContainerBase : StaticBehaviour, IReferencesContainer
{
    public ReferenceResources resources = new();
    public ReferenceStrings strings = new();
    public ReferencePurchases purchases = new();
    public ReferenceBools bools = new();
    public ReferenceLongs longs = new();

    public override StaticType StaticType => StaticType.ReferencesContainer;

    public T? GetRefs<T>(ReferenceType type) where T : ReferenceCollection => Find(type) as T;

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

/// <summary>Holds the configuration of the running game.</summary>
public interface IReferencesContainer : IStatic
{
    T? GetRefs<T>(ReferenceType type) where T : ReferenceCollection;
}
