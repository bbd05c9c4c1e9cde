namespace Vrex.FARM;

/// <summary>Content record of a plant: its plots, its rarity, and its look and motion in the garden.</summary>
public class ReferencePlant : Reference, ILoadListener
{
    /// <summary>Not used by the game.</summary>
    public PlantType plantType;

    /// <summary>Number of the plot on which the plant can grow, from 0.</summary>
    [Saved] public long group;

    /// <summary>Rarity of the card, as the number of a <see cref="PlantRarity"/>.</summary>
    [Saved] public long rarity = 1;

    /// <summary>Pieces that a new player already has, one bit for each.</summary>
    [Saved] public long unlockState;

    /// <summary>Number and arrangement of the plant's copies on a plot.</summary>
    [Saved] public SeedsImageDensity seedsDensity;

    /// <summary>Motion of the copies while nothing happens.</summary>
    [Saved] public SeedsImageAnimation seedsAnimation;

    /// <summary>Seconds that a copy takes to sway there and back. A higher number is slower. Other motions last in proportion.</summary>
    [Saved] public double seedsAnimationSpeed = 1;

    /// <summary>Strength of the copies' motion. At 2, they sway twice as far as at 1.</summary>
    [Saved] public double seedsAnimationPower = 1;

    /// <summary>Position of the fence around the plot.</summary>
    [Saved] public FenceType fenceType;

    /// <summary>Animation when the plot's gold is collected. Ignored for animals, which always hop.</summary>
    [Saved] public HarvestType harvestType;

    /// <summary>Id of the sound when the plot's gold is collected.</summary>
    [Saved] public int soundHarvest = -1;

    /// <summary>Scale of the copies.</summary>
    [Saved] public double seedsScale = 1;

    /// <summary>Not used by the game.</summary>
    [Saved] public bool setup;

    /// <summary>Whether the plant grows in a pond instead of a bed.</summary>
    [Saved] public bool water;

    public ReferencePlant() => type = ReferenceType.Plants;

    /// <summary>Path of the picture of the plant's shadow.</summary>
    [PicturePath] public string Shadow => icon.Replace("icon", "shadow");

    /// <summary>Strength of the copies' motion.</summary>
    public double SpriteAnimationPower => seedsAnimationPower;

    public void OnLoaded()
    {
        if (name == "") name = id + ".name";
    }
}

/// <summary>All plants, and the rules that apply to each of them: milestones of seedlings and levels of cards.</summary>
public class ReferencePlants : ReferenceList<ReferencePlant>
{
    /// <summary>Numbers of seedlings at which a plot's gold doubles, in rising order.</summary>
    public List<int> plantCountProfitMods = [];

    /// <summary>Numbers of seedlings at which a plot's interval is halved, in rising order.</summary>
    public List<int> plantCountIntervalsMods = [];

    public int plantLevelsCount = 5;

    /// <summary>Number of pieces needed to get beyond each level.</summary>
    public List<int> plantLevelsPartsCount = [];

    /// <summary>Bonus of each level on the plant's gold. 0.5 means half as much again.</summary>
    public List<float> plantLevelsProfitBonuses = [];

    public List<string> plantLevelsIcons = [];
    public List<Color> plantLevelsColors = [], plantLevelsColorsBorder = [];

    /// <summary>Colour of each rarity.</summary>
    public List<Color> plantRaritiesColors = [];

    /// <summary>Path of the fence's left piece for the plots of each rarity. The path of the right piece has "right" instead of "left".</summary>
    public List<string> fencesSprites = [];

    /// <summary>Numbers of seedlings at which a plot's gold doubles or its interval halves, in rising order.</summary>
    public int[] Milestones => field ??= [.. plantCountIntervalsMods.Concat(plantCountProfitMods).Order()];
}

public enum PlantType { None = 0, Carrot = 1 }

/// <summary>Rarities of plants. Their names are parts of text keys.</summary>
public enum PlantRarity { common = 0, uncommon = 1, rare = 2, legendary = 3 }

/// <summary>Numbers and arrangements of a plant's copies on a plot. <c>PlantLayouts</c> holds the positions.</summary>
public enum SeedsImageDensity
{
    None = 0, C1 = 1, C2 = 2, C3 = 3, C4 = 4, C6 = 6, C7 = 7, C9 = 9, C16 = 16, C17 = 17, C24 = 24, C31 = 31, C61 = 61, C63 = 63, C66 = 66,
    C92 = 92, C121 = 121, C131 = 131, C641 = 641, C661 = 661, C1002 = 1002, C1003 = 1003, C1004 = 1004, C1005 = 1005, C1006 = 1006,
    C1040 = 1040, C10022 = 10022,
}

/// <summary>Motions of a plant's copies while nothing happens.</summary>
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

/// <summary>Positions of the fence around a plot.</summary>
public enum FenceType { None = 0, CornerBot = 1, CornerLeft = 2, CornerTop = 3, CornerRight = 4, Centered4 = 5 }

/// <summary>Animations when a plot's gold is collected: a copy of the plant flies off (Clone), or one of the plants hops (JumpRandom).</summary>
public enum HarvestType { None = 0, Clone = 1, JumpRandom = 2 }
