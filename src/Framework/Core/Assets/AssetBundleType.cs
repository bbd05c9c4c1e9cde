namespace Vrex;

/// <summary>What a downloadable asset package holds.</summary>
public enum AssetBundleType
{
    None = 0,
    Sounds = 1,
    Effects = 2,
    Scenes = 3,
    Units = 4,
    Materials = 5,
    Weapons = 6,
    SkinsUnits = 7,
    PickUps = 8,
    WeaponsTextures = 9,
}
