namespace Vrex;

/// <summary>Finds the game settings that fit the player's highest ship.</summary>
public class ReferenceSettingsLevelHelper
{
    readonly ReferenceUnits? units = ExtensionsBase.GetRefs<ReferenceUnits>(ReferenceType.Units);
    readonly ReferenceSettingsUnitLevels? settings = ExtensionsBase.GetRefs<ReferenceSettingsUnitLevels>(ReferenceType.LevelSettings);

    /// <summary>
    /// Settings for the player's highest ship, or for level 1 if there are none. A ship only counts once all lower levels were reached,
    /// since a golden crate may contain a much higher one.
    /// </summary>
    public ReferenceSettingsUnitLevel? CurrentSettings
    {
        get
        {
            var highest = ExtensionsBase.GetDatas<DataUnitsMerge>(ReferenceType.Units)?.CurrentUnit?.Reference?.Level ?? 1;
            return settings?.ItemsByLevel.GetValueOrDefault(highest) ?? settings?.ItemsByLevel.GetValueOrDefault(1);
        }
    }

    /// <summary>Id of the ship for which <see cref="CurrentSettings"/> were made, or null.</summary>
    public string? MaxUnitId => UnitOf(CurrentSettings?.maxUnitLevel)?.Id;

    /// <summary>Id of the ship that the quick-buy button sells now, or null.</summary>
    public string? CurrentFastBuyUnitId => UnitOf(CurrentSettings?.FastBuyLevel)?.Id;

    /// <summary>Returns the ship of a level, or null.</summary>
    public ReferenceUnit? UnitOf(long? level) => level is { } known ? units?.ItemsByLevel.GetValueOrDefault(known) : null;
}
