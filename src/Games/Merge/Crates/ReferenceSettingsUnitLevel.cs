namespace Vrex;

/// <summary>Game settings that apply while a certain ship is the player's highest: crates, quick-buy button and helicopter.</summary>
public class ReferenceSettingsUnitLevel : Reference, ILoadListener
{
    /// <summary>Level of the player's highest ship to which these settings apply.</summary>
    [Saved] public long maxUnitLevel = 1;

    /// <summary>Seconds between two usual crates.</summary>
    [Saved] public long UsualTimer { get; set; } = 20;

    /// <summary>Level of the ship that the quick-buy button sells.</summary>
    [Saved] public long FastBuyLevel { get; set; } = 1;

    /// <summary>Ships that a usual crate can contain.</summary>
    [Saved] public List<CaseItemGenerationSettings> CasesUsual { get; set; } = [];

    /// <summary>Ships that a golden crate can contain.</summary>
    [Saved] public List<CaseItemGenerationSettings> casesGold = [];

    /// <summary>Whether crates fall at all.</summary>
    public bool generatorActive = true;

    /// <summary>Whether the helicopter comes.</summary>
    public bool randomBonusActive = true;

    public ReferenceSettingsUnitLevel() => type = ReferenceType.LevelSettings;

    /// <summary>Level of the player's highest ship to which these settings apply.</summary>
    public long Level => maxUnitLevel;

    /// <summary>Whether crates fall at all.</summary>
    public bool GeneratorEnabled => generatorActive;

    /// <summary>Whether the helicopter comes.</summary>
    public bool RandomBonusEnabled => randomBonusActive;

    /// <summary>Picks the content of the next crate at random. Returns null if there is nothing to choose from.</summary>
    public CaseItemGenerationSettings? Generate(bool gold) => (gold ? casesGold : CasesUsual).PickByWeight(item => item.Weight);

    public void OnLoaded()
    {
        if (id == "") id = $"levelSettings.{maxUnitLevel}";
    }
}

/// <summary>Game settings for each level of the player's highest ship.</summary>
public class ReferenceSettingsUnitLevels : ReferenceLevels<ReferenceSettingsUnitLevel>
{
    protected override long LevelOf(ReferenceSettingsUnitLevel item) => item.maxUnitLevel;
}
