namespace Vrex;

/// <summary>The same for the merge game.</summary>
public class DataFeaturesMerge : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Features;
    public override Data Create(IReference record) => new DataFeatureMerge(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataFeatureMerge(dictionary);
}
