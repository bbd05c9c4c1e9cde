namespace Vrex;

/// <summary>A skin for the ball.</summary>
public class ReferenceUnitSplat : Reference, ILoadListener
{
    /// <summary>Price of the skin. Currently not charged anywhere.</summary>
    [Saved] public ReferencePriceResource price = new();

    /// <summary>Whether the player owns the skin from the start. The first such skin is selected in a new game.</summary>
    [Saved] public bool IsDefault { get; set; }

    public ReferenceUnitSplat() => type = ReferenceType.Units;

    public void OnLoaded()
    {
        if (Prefab == "") Prefab = "Prefabs/Units/" + id;
        if (name == "") name = id + ".name";
        if (icon == "") icon = id + ".icon";
        price.id = id + ".price";
    }
}

/// <summary>All skins, in the order of their list.</summary>
public class ReferenceUnitsSplat : ReferenceList<ReferenceUnitSplat>
{
    public void SetList(List<IReference> list) => Save(list);

    /// <summary>Creates a skin at the end of the list. Any order given in its data is ignored.</summary>
    public override IReference? CreateItem(Dictionary<string, object?> dictionary)
    {
        var skin = (ReferenceUnitSplat)base.CreateItem(dictionary)!;
        skin.Order = items.Count;
        return skin;
    }
}
