namespace Vrex;

/// <summary>The player's boosts.</summary>
public class DataTimeBonuses : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.TimeBonuses;
    public override Data Create(IReference record) => new DataTimeBonus(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataTimeBonus(dictionary);
}
