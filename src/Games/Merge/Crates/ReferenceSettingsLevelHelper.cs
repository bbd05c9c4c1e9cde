namespace Vrex;

/// <summary>Finds the pace that is in force for the player now.</summary>
public class ReferenceSettingsLevelHelper
{
    readonly ReferenceUnits? units = ExtensionsBase.GetRefs<ReferenceUnits>(ReferenceType.Units);
    readonly ReferenceSettingsUnitLevels? settings = ExtensionsBase.GetRefs<ReferenceSettingsUnitLevels>(ReferenceType.LevelSettings);

    /// <summary>A unit counts as reached only once all below it are: one from a golden box may be far ahead.</summary>
    public ReferenceSettingsUnitLevel? CurrentSettings
    {
        get
        {
            var highest = ExtensionsBase.GetDatas<DataUnitsMerge>(ReferenceType.Units)?.CurrentUnit?.Reference?.Level ?? 1;
            return settings?.ItemsByLevel.GetValueOrDefault(highest) ?? settings?.ItemsByLevel.GetValueOrDefault(1);
        }
    }

    public string? MaxUnitId => UnitOf(CurrentSettings?.maxUnitLevel)?.Id;
    public string? CurrentFastBuyUnitId => UnitOf(CurrentSettings?.FastBuyLevel)?.Id;

    public ReferenceUnit? UnitOf(long? level) => level is { } known ? units?.ItemsByLevel.GetValueOrDefault(known) : null;
}
