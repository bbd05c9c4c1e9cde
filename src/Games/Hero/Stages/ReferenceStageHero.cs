namespace Vrex;

/// <summary>A stage: its template, its mood and what it pays. Its icon is the friend who waits at its end.</summary>
public class ReferenceStageHero : Reference
{
    [Saved] public bool isDefault;

    /// <summary>What is heard all through it.</summary>
    public SoundGetter soundEvent = new() { pathToContainers = "Sounds/Container/", containerPath = "container_ambience", soundId = "amb_grass" };

    [Saved, PicturePath] public string backgroundImagePath = "BGImages/bg_default", backgroundSmokeImagePath = "BGImages/bg_smoke_default";

    /// <summary>The template of the far mountains and clouds between those two.</summary>
    public string backdrop = "Backdrops/meadow";

    public string menuPrefab = "Prefabs/Stages/stage.mainmenu";

    /// <summary>The friend's thanks pay every entry once, whatever its weight.</summary>
    [Saved] public ReferenceLootBox reward = new();

    public ReferenceStageHero() => type = ReferenceType.Stages;

    public string PrefabMenu => menuPrefab;
}

/// <summary>All stages, in the order of play. Their orders begin at 1.</summary>
public class ReferenceStagesHero : ReferenceList<ReferenceStageHero>
{
    /// <summary>The place in the list, from 0, at which play goes on after the last.</summary>
    public int startCycle = 6;
}
