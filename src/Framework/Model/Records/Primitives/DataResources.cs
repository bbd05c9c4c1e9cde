namespace Vrex;

/// <summary>What the player has of all resources.</summary>
public class DataResources : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Resources;
    public override Data Create(IReference record) => new DataResource(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataResource(dictionary);

    /// <summary>Resources follow one another, which takes all of them.</summary>
    public override void Init()
    {
        base.Init();
        foreach (var resource in Items.OfType<DataResource>()) resource.FollowSources();
    }
}
