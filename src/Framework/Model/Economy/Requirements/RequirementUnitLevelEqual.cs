namespace Vrex;

/// <summary>Holds from the first merge unit of a level until the player has had so many.</summary>
public class RequirementUnitLevelEqual : RequirementUnitLevel
{
    public RequirementUnitLevelEqual() { }

    public RequirementUnitLevelEqual(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override string RequirementType => "requirement.unitLevelEqual";

    public override bool Check(IPayer payer) => DataUnit is { OwnNumber: > 0 } unit && unit.OwnNumber < UnitCount;
}
