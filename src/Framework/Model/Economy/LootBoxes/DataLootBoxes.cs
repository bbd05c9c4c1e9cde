namespace Vrex;

/// <summary>What the player has of all boxes.</summary>
public class DataLootBoxes : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.LootBox;
    public override Data Create(IReference record) => new DataLootBox(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataLootBox(dictionary);
}
