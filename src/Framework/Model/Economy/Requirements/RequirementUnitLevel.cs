namespace Vrex;

/// <summary>Fulfilled when the player has obtained enough merge units of a level. Levels below 2 need no units.</summary>
public class RequirementUnitLevel : Requirement
{
    const string LockIcon = "UI/Icons/Icon_lock";

    /// <summary>Level of the merge units that count.</summary>
    [Saved] public long unitLevel = 1;

    /// <summary>Number of units that the player must have obtained.</summary>
    [Saved] public long unitCount = 1;

    ReferenceUnit? referenceUnit;
    DataUnitMerge? dataUnit;

    public RequirementUnitLevel() { }

    public RequirementUnitLevel(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override string RequirementType => "requirement.unitLevel";

    /// <summary>Number of units that the player must have obtained, at least 1.</summary>
    public long UnitCount => unitCount = Math.Max(unitCount, 1);

    /// <summary>Configuration of the merge unit that counts.</summary>
    public ReferenceUnit? ReferenceUnit =>
        referenceUnit ??= ExtensionsBase.GetRefs<ReferenceUnits>(ReferenceType.Units)?.ItemsByLevel.GetValueOrDefault(unitLevel);

    /// <summary>Player's data for the merge unit that counts.</summary>
    public DataUnitMerge? DataUnit =>
        dataUnit ??= ExtensionsBase.GetDatas<DataUnitsMerge>(ReferenceType.Units)?.ItemsByLevel.GetValueOrDefault(unitLevel);

    /// <summary>Path of the unit's picture while the player does not have it yet.</summary>
    public override string Icon => ReferenceUnit?.IconHidden ?? LockIcon;

    /// <summary>Returns <see cref="Icon"/>. This picture has no other types or qualities.</summary>
    public override string GetIcon(string? type, string? quality) => Icon;

    public override bool Check(IPayer payer) => DataUnit is { } unit && (unitLevel < 2 || unit.OwnNumber >= UnitCount);
}

/// <summary>Fulfilled while the player has obtained at least one merge unit of a level, but fewer than <see cref="RequirementUnitLevel.UnitCount"/>.</summary>
public class RequirementUnitLevelEqual : RequirementUnitLevel
{
    public RequirementUnitLevelEqual() { }

    public RequirementUnitLevelEqual(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override string RequirementType => "requirement.unitLevelEqual";

    public override bool Check(IPayer payer) => DataUnit is { OwnNumber: > 0 } unit && unit.OwnNumber < UnitCount;
}
