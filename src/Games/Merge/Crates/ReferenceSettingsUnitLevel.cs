namespace Vrex;

/// <summary>The pace of the game while a certain unit is the highest that the player has reached.</summary>
public class ReferenceSettingsUnitLevel : Reference, IDerived
{
    public long maxUnitLevel = 1;

    // What usual and gold boxes hold.
    public CaseItemGenerationSettings[] casesUsual = [], casesGold = [];

    /// <summary>Seconds between two usual boxes.</summary>
    public long usualTimer = 20;

    /// <summary>The unit that the board sells at one tap.</summary>
    public long fastBuyLevel = 1;

    /// <summary>Whether boxes come at all.</summary>
    public bool generatorActive = true;

    /// <summary>Whether the helicopter comes.</summary>
    public bool randomBonusActive = true;

    public ReferenceSettingsUnitLevel() => type = ReferenceType.LevelSettings;

    public long Level => maxUnitLevel;
    public CaseItemGenerationSettings[] CasesUsual => casesUsual;
    public long UsualTimer => usualTimer;
    public long FastBuyLevel => fastBuyLevel;
    public bool GeneratorEnabled => generatorActive;
    public bool RandomBonusEnabled => randomBonusActive;

    /// <summary>Draws what the next box holds; nothing where there is nothing to draw from.</summary>
    public CaseItemGenerationSettings? Generate(bool gold)
    {
        List<CaseItemGenerationSettings> cases = [.. gold ? casesGold : casesUsual];
        return cases.PickByWeight(item => item.weight);
    }

    public override Dictionary<string, object?> Serialize() => new(base.Serialize())
    {
        ["maxUnitLevel"] = maxUnitLevel,
        ["usualTimer"] = usualTimer,
        ["fastBuyLevel"] = fastBuyLevel,
        ["casesUsual"] = Forms(casesUsual),
        ["casesGold"] = Forms(casesGold),
    };

    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        if (dictionary is null) return;
        base.Deserealize(dictionary);
        maxUnitLevel = dictionary.Extract<long>("maxUnitLevel");
        usualTimer = dictionary.Extract<long>("usualTimer");
        fastBuyLevel = dictionary.Extract<long>("fastBuyLevel");
        casesUsual = Cases(dictionary, "casesUsual");
        casesGold = Cases(dictionary, "casesGold");
        Derive();
    }

    public void Derive()
    {
        if (id == "") id = $"levelSettings.{maxUnitLevel}";
    }

    static List<object?> Forms(CaseItemGenerationSettings[] cases) => [.. cases.Select(item => item.Serialize())];

    static CaseItemGenerationSettings[] Cases(Dictionary<string, object?> dictionary, string key) =>
        [.. (dictionary.Extract<List<object?>>(key) ?? []).OfType<Dictionary<string, object?>>().Select(Read)];

    static CaseItemGenerationSettings Read(Dictionary<string, object?> form)
    {
        var item = new CaseItemGenerationSettings();
        item.Deserealize(form);
        return item;
    }
}

/// <summary>The pace of the game from the first unit to the last.</summary>
public class ReferenceSettingsUnitLevels : ReferenceLevels<ReferenceSettingsUnitLevel>
{
    protected override long LevelOf(ReferenceSettingsUnitLevel item) => item.maxUnitLevel;
}
