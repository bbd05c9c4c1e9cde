namespace Vrex;

/// <summary>An offer in a shop: a price for a reward.</summary>
public abstract class ReferenceActionBase : Reference
{
    public ReferenceRewardUniversal reward = new();

    protected ReferenceActionBase() => type = ReferenceType.Actions;

    protected ReferenceActionBase(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public abstract IPrice Price { get; }

    public override Dictionary<string, object?> Serialize() => new(base.Serialize()) { ["reward"] = reward.Serialize() };

    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        if (dictionary is null) return;
        base.Deserealize(dictionary);
        reward = new(dictionary.Extract<Dictionary<string, object?>>("reward"));
    }
}
