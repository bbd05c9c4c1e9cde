namespace Vrex;

/// <summary>A stage: its template, its mood and what it pays. Its icon is the friend who waits at its end.</summary>
public class ReferenceStageHero : Reference
{
    /// <summary>What is heard all through it.</summary>
    public SoundGetter soundEvent = new() { pathToContainers = "Sounds/Container/", containerPath = "container_ambience", soundId = "amb_grass" };

    public string backgroundImagePath = "BGImages/bg_default", backgroundSmokeImagePath = "BGImages/bg_smoke_default";

    /// <summary>The template of the far mountains and clouds between those two.</summary>
    public string backdrop = "Backdrops/meadow";

    public string menuPrefab = "Prefabs/Stages/stage.mainmenu";
    public bool isDefault;

    /// <summary>The friend's thanks pay every entry once, whatever its weight.</summary>
    public ReferenceLootBox reward = new();

    public ReferenceStageHero() => type = ReferenceType.Stages;

    public string PrefabMenu => menuPrefab;

    public override Dictionary<string, object?> Serialize() => new(base.Serialize())
    {
        ["isDefault"] = isDefault,
        ["backgroundImagePath"] = backgroundImagePath,
        ["backgroundSmokeImagePath"] = backgroundSmokeImagePath,
        ["reward"] = reward.Serialize(),
    };

    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        if (dictionary is null) return;
        base.Deserealize(dictionary);
        isDefault = dictionary.Extract<bool>("isDefault");
        backgroundImagePath = dictionary.Extract<string>("backgroundImagePath") ?? "";
        backgroundSmokeImagePath = dictionary.Extract<string>("backgroundSmokeImagePath") ?? "";
        reward.Deserealize(dictionary.Extract<Dictionary<string, object?>>("reward"));
    }
}

/// <summary>All stages, in the order of play. Their orders begin at 1.</summary>
public class ReferenceStagesHero : ReferenceList<ReferenceStageHero>
{
    /// <summary>The place in the list, from 0, at which play goes on after the last.</summary>
    public int startCycle = 6;
}
