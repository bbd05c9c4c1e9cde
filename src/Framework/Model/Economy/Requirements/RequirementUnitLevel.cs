namespace Vrex;

/// <summary>Holds once the player has had so many merge units of a level. The first level needs none.</summary>
public class RequirementUnitLevel : Requirement
{
    const string LockIcon = "UI/Icons/Icon_lock";

    [Saved] public long unitLevel = 1;
    [Saved] public long unitCount = 1;

    ReferenceUnit? referenceUnit;
    DataUnitMerge? dataUnit;

    public RequirementUnitLevel() { }

    public RequirementUnitLevel(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override string RequirementType => "requirement.unitLevel";

    /// <summary>At least one.</summary>
    public long UnitCount => unitCount = Math.Max(unitCount, 1);

    public ReferenceUnit? ReferenceUnit =>
        referenceUnit ??= ExtensionsBase.GetRefs<ReferenceUnits>(ReferenceType.Units)?.ItemsByLevel.GetValueOrDefault(unitLevel);

    public DataUnitMerge? DataUnit =>
        dataUnit ??= ExtensionsBase.GetDatas<DataUnitsMerge>(ReferenceType.Units)?.ItemsByLevel.GetValueOrDefault(unitLevel);

    /// <summary>The unit as it looks until the player has it.</summary>
    public override string Icon => ReferenceUnit?.IconHidden ?? LockIcon;

    /// <summary>There is only this form of it.</summary>
    public override string GetIcon(string? type, string? quality) => Icon;

    public override bool Check(IPayer payer) => DataUnit is { } unit && (unitLevel < 2 || unit.OwnNumber >= UnitCount);
}

/// <summary>Holds from the first merge unit of a level until the player has had so many.</summary>
public class RequirementUnitLevelEqual : RequirementUnitLevel
{
    public RequirementUnitLevelEqual() { }

    public RequirementUnitLevelEqual(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override string RequirementType => "requirement.unitLevelEqual";

    public override bool Check(IPayer payer) => DataUnit is { OwnNumber: > 0 } unit && unit.OwnNumber < UnitCount;
}
