namespace Vrex;

/// <summary>An offer in a shop: a price for a reward.</summary>
public abstract class ReferenceActionBase : Reference
{
    [Saved] public ReferenceRewardUniversal reward = new();

    protected ReferenceActionBase() => type = ReferenceType.Actions;

    protected ReferenceActionBase(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public abstract IPrice Price { get; }
}

/// <summary>An offer for something the player has.</summary>
public class ReferenceAction : ReferenceActionBase
{
    public ReferencePriceResource price = new();

    public ReferenceAction() { }

    public ReferenceAction(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override ReferencePriceResource Price => price;
}

/// <summary>The offers of a shop.</summary>
public class ReferenceActions : ReferenceList<ReferenceAction>;

/// <summary>An offer for watching an ad.</summary>
public class ReferenceActionADS : ReferenceActionBase
{
    public ReferencePriceAds price = new();

    public ReferenceActionADS() { }

    public ReferenceActionADS(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override ReferencePriceAds Price => price;
}

/// <summary>The offers for watching ads.</summary>
public class ReferenceActionsADS : ReferenceList<ReferenceActionADS>;
