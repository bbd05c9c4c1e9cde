namespace Vrex;

/// <summary>A skin for the ball.</summary>
public class ReferenceUnitSplat : Reference, ILoadListener
{
    /// <summary>Nothing charges it.</summary>
    [Saved] public ReferencePriceResource price = new();

    /// <summary>Owned from the start. Of several such, the first is worn.</summary>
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

/// <summary>The skins, in the order of their list.</summary>
public class ReferenceUnitsSplat : ReferenceList<ReferenceUnitSplat>
{
    public void SetList(List<IReference> list) => Save(list);

    /// <summary>The new skin goes to the end of the list, whatever its number was.</summary>
    public override IReference? CreateItem(Dictionary<string, object?> dictionary)
    {
        var skin = (ReferenceUnitSplat)base.CreateItem(dictionary)!;
        skin.Order = items.Count;
        return skin;
    }
}
