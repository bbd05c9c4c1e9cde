namespace Vrex;

/// <summary>Types of configuration records and of saved data. The numbers are written to save files, so they must not change.</summary>
public enum ReferenceType
{
    None = 0,
    Resources = 1,
    Department = 2,
    Workplace = 3,
    Room = 4,
    Prices = 5,
    Requirement = 6,
    Strings = 7,
    Scenes = 8,
    Settings = 9,
    Tops = 10,
    Members = 11,
    Purchases = 12,
    TutorialSteps = 13,
    Tutorials = 14,
    Features = 15,
    Bools = 16,
    Floats = 17,
    Longs = 18,
    Rewards = 19,
    RewardsCounter = 20,
    RewardsPlace = 21,
    Selectable = 22,
    Effects = 23,
    Colors = 24,
    GameEvents = 25,
    Tests = 26,
    PendingRewards = 27,

    // Merge economy
    Units = 101,
    Slots = 102,
    Ranks = 103,
    LevelSettings = 104,
    PermatentBonuses = 105,
    TimeBonuses = 106,
    RandomBonuses = 107,
    Actions = 108,
    TimeWarps = 109,
    LootBox = 110,
    Spawns = 111,
    Quests = 112,
    QuestsGrades = 113,
    BonusGrades = 114,

    // Action games
    Weapons = 201,
    Cubes = 301,

    // Farm
    Plants = 501,
    Farm = 502,
    Silos = 503,

    // Hero
    Seasons = 601,
    Towers = 602,
    Players = 603,
    Chests = 604,
    Enemies = 605,
    Stages = 606,
    Allies = 607,

    // Small games
    Cards = 701,
    CardSlots = 702,
    FarmRescue = 801,
    Faculty = 901,
}
