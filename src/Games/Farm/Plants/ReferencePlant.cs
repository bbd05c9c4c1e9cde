namespace Vrex.FARM;

/// <summary>A plant: the plot on which it grows, how rare its card is, and how it stands and moves in the garden.</summary>
public class ReferencePlant : Reference, ILoadListener
{
    public PlantType plantType;

    /// <summary>The plots of this group offer it.</summary>
    [Saved] public long group;

    /// <summary>The number of a <see cref="PlantRarity"/>.</summary>
    [Saved] public long rarity = 1;

    /// <summary>The parts with which its card begins, a bit for each.</summary>
    [Saved] public long unlockState;

    [Saved] public SeedsImageDensity seedsDensity;
    [Saved] public SeedsImageAnimation seedsAnimation;
    [Saved] public double seedsAnimationSpeed = 1, seedsAnimationPower = 1;
    [Saved] public FenceType fenceType;
    [Saved] public HarvestType harvestType;
    [Saved] public int soundHarvest = -1;
    [Saved] public double seedsScale = 1;
    [Saved] public bool setup;

    /// <summary>It grows in a pond instead of a bed.</summary>
    [Saved] public bool water;

    public ReferencePlant() => type = ReferenceType.Plants;

    /// <summary>Path of the picture of its shadow.</summary>
    [PicturePath] public string Shadow => icon.Replace("icon", "shadow");

    public double SpriteAnimationPower => seedsAnimationPower;

    public void OnLoaded()
    {
        if (name == "") name = id + ".name";
    }
}

/// <summary>All plants, with what holds for each of them: the milestones of their seeds and the levels of their cards.</summary>
public class ReferencePlants : ReferenceList<ReferencePlant>
{
    /// <summary>Counts of seeds, rising. Each that a plot has reached doubles its gold, or halves its interval.</summary>
    public List<int> plantCountProfitMods = [], plantCountIntervalsMods = [];

    public int plantLevelsCount = 5;

    /// <summary>For each level: the parts that lead on from it, and what it adds to the plant's gold.</summary>
    public List<int> plantLevelsPartsCount = [];
    public List<float> plantLevelsProfitBonuses = [];

    public List<string> plantLevelsIcons = [];
    public List<Color> plantLevelsColors = [], plantLevelsColorsBorder = [];

    /// <summary>For each rarity.</summary>
    public List<Color> plantRaritiesColors = [];
    public List<string> fencesSprites = [];

    /// <summary>Those of both kinds, rising.</summary>
    public int[] Milestones => field ??= [.. plantCountIntervalsMods.Concat(plantCountProfitMods).Order()];
}

public enum PlantType { None = 0, Carrot = 1 }

/// <summary>The names are part of the keys of their texts.</summary>
public enum PlantRarity { common = 0, uncommon = 1, rare = 2, legendary = 3 }

/// <summary>How many copies of a plant stand on its plot, and where.</summary>
public enum SeedsImageDensity
{
    None = 0, C1 = 1, C2 = 2, C3 = 3, C4 = 4, C6 = 6, C7 = 7, C9 = 9, C16 = 16, C17 = 17, C24 = 24, C31 = 31, C61 = 61, C63 = 63, C66 = 66,
    C92 = 92, C121 = 121, C131 = 131, C641 = 641, C661 = 661, C1002 = 1002, C1003 = 1003, C1004 = 1004, C1005 = 1005, C1006 = 1006,
    C1040 = 1040, C10022 = 10022,
}

/// <summary>How the copies of a plant move while nothing happens.</summary>
public enum SeedsImageAnimation
{
    None = 0,
    Jerk = 4, JerkRnd = 5,
    Swinging = 10, SwingingRnd = 11, SwingingRndSynchro = 12,
    Bouncing = 20, BouncingLR1 = 21, BouncingLR2 = 22, BouncingRnd = 23, BouncingRndDelayed = 24, BouncingRndSynchro = 25, BouncingRndSwing = 26,
    Jumping = 30, JumpingRndDelayed = 31,
    JumpBounceSwing = 101, JumpBounceJSwing = 102,
    Dodge = 110, DodgeSwing = 111, DodgeJump = 112, DodgeJump1 = 113, SwingDoubleJump = 114,
    Walk2 = 120, Walk2Bounce = 121, RunRndDelayed = 130, CrazyChild = 140,
}

/// <summary>Where a plot has its fence.</summary>
public enum FenceType { None = 0, CornerBot = 1, CornerLeft = 2, CornerTop = 3, CornerRight = 4, Centered4 = 5 }

/// <summary>What is seen when a plot's gold is collected: a copy flies off, or one hops.</summary>
public enum HarvestType { None = 0, Clone = 1, JumpRandom = 2 }
