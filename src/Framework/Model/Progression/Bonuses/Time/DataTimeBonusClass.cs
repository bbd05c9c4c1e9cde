namespace Vrex;

/// <summary>Until when a boost of the crowd game runs.</summary>
public class DataTimeBonusClass : DataTimeBonus
{
    public DataTimeBonusClass(string id, IReference reference) : base(id, reference) { }

    public DataTimeBonusClass(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override ReferenceTimeBonusClass? Reference => base.Reference as ReferenceTimeBonusClass;
}
