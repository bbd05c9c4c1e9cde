namespace Vrex;

/// <summary>The pace of the game from the first unit to the last.</summary>
public class ReferenceSettingsUnitLevels : ReferenceLevels<ReferenceSettingsUnitLevel>
{
    protected override long LevelOf(ReferenceSettingsUnitLevel item) => item.maxUnitLevel;
}
