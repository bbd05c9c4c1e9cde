namespace Vrex;

/// <summary>The grades that the player has of all upgrades.</summary>
public class DataPermanentBonuses : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.PermatentBonuses;
    public override Data Create(IReference record) => new DataPermanentBonus(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataPermanentBonus(dictionary);
}
