namespace Vrex;

/// <summary>Configuration of a stage: template, background, sound and reward. Its icon shows the friend to rescue.</summary>
public class ReferenceStageHero : Reference
{
    [Saved] public bool isDefault;

    /// <summary>Background sound of the stage.</summary>
    public SoundGetter soundEvent = new() { pathToContainers = "Sounds/Container/", containerPath = "container_ambience", soundId = "amb_grass" };

    [Saved, PicturePath] public string backgroundImagePath = "BGImages/bg_default", backgroundSmokeImagePath = "BGImages/bg_smoke_default";

    /// <summary>Height of the sun in the sky's picture, from 0 at the bottom to 1 at the top. In very wide windows the sky grows around it.</summary>
    public float sunHeight = 0.83f;

    /// <summary>Path of the template for distant mountains and clouds, shown between the two background pictures.</summary>
    public string backdrop = "Backdrops/meadow";

    public string menuPrefab = "Prefabs/Stages/stage.mainmenu";

    /// <summary>Reward for the stage. Every entry is paid once, whatever its weight.</summary>
    [Saved] public ReferenceLootBox reward = new();

    public ReferenceStageHero() => type = ReferenceType.Stages;

    public string PrefabMenu => menuPrefab;
}

/// <summary>Configuration of all stages, in playing order. Their orders start at 1.</summary>
public class ReferenceStagesHero : ReferenceList<ReferenceStageHero>
{
    /// <summary>Index of the stage, from 0, at which the game continues after the last one.</summary>
    public int startCycle = 6;
}
