namespace Vrex;

/// <summary>The same for a game whose parts open with the player's numbers.</summary>
public class DataFeaturesLong : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Features;
    public override Data Create(IReference record) => new DataFeatureLong(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataFeatureLong(dictionary);
}
