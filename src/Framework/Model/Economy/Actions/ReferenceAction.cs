namespace Vrex;

/// <summary>An offer for something the player has.</summary>
public class ReferenceAction : ReferenceActionBase
{
    public ReferencePriceResource price = new();

    public ReferenceAction() { }

    public ReferenceAction(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override ReferencePriceResource Price => price;
}
