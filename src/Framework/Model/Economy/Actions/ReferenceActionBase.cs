namespace Vrex;

/// <summary>Base class of shop offers that exchange a price for a reward.</summary>
public abstract class ReferenceActionBase : Reference
{
    [Saved] public ReferenceRewardUniversal reward = new();

    protected ReferenceActionBase() => type = ReferenceType.Actions;

    protected ReferenceActionBase(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>Price that the player pays for the reward.</summary>
    public abstract IPrice Price { get; }
}

/// <summary>Shop offer that is paid with resources.</summary>
public class ReferenceAction : ReferenceActionBase
{
    public ReferencePriceResource price = new();

    public ReferenceAction() { }

    public ReferenceAction(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override ReferencePriceResource Price => price;
}

/// <summary>All shop offers that are paid with resources.</summary>
public class ReferenceActions : ReferenceList<ReferenceAction>;

/// <summary>Shop offer that is paid by watching an ad.</summary>
public class ReferenceActionADS : ReferenceActionBase
{
    public ReferencePriceAds price = new();

    public ReferenceActionADS() { }

    public ReferenceActionADS(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override ReferencePriceAds Price => price;
}

/// <summary>All shop offers that are paid by watching an ad.</summary>
public class ReferenceActionsADS : ReferenceList<ReferenceActionADS>;
