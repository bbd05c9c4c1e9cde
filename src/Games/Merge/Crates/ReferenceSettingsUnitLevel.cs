namespace Vrex;

/// <summary>The pace of the game while a certain unit is the highest that the player has reached.</summary>
public class ReferenceSettingsUnitLevel : Reference, ILoadListener
{
    [Saved] public long maxUnitLevel = 1;

    /// <summary>Seconds between two usual boxes.</summary>
    [Saved] public long UsualTimer { get; set; } = 20;

    /// <summary>The unit that the board sells at one tap.</summary>
    [Saved] public long FastBuyLevel { get; set; } = 1;

    // What usual and gold boxes hold.
    [Saved] public List<CaseItemGenerationSettings> CasesUsual { get; set; } = [];
    [Saved] public List<CaseItemGenerationSettings> casesGold = [];

    /// <summary>Whether boxes come at all.</summary>
    public bool generatorActive = true;

    /// <summary>Whether the helicopter comes.</summary>
    public bool randomBonusActive = true;

    public ReferenceSettingsUnitLevel() => type = ReferenceType.LevelSettings;

    public long Level => maxUnitLevel;
    public bool GeneratorEnabled => generatorActive;
    public bool RandomBonusEnabled => randomBonusActive;

    /// <summary>Draws what the next box holds; nothing where there is nothing to draw from.</summary>
    public CaseItemGenerationSettings? Generate(bool gold) => (gold ? casesGold : CasesUsual).PickByWeight(item => item.Weight);

    public void OnLoaded()
    {
        if (id == "") id = $"levelSettings.{maxUnitLevel}";
    }
}

/// <summary>The pace of the game from the first unit to the last.</summary>
public class ReferenceSettingsUnitLevels : ReferenceLevels<ReferenceSettingsUnitLevel>
{
    protected override long LevelOf(ReferenceSettingsUnitLevel item) => item.maxUnitLevel;
}
