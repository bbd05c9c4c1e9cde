namespace Vrex;

/// <summary>What the player has of the parts that open one by one.</summary>
public class DataFeatures : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Features;
    public override Data Create(IReference record) => new DataFeature(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataFeature(dictionary);
}
