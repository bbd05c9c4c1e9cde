namespace Vrex;

/// <summary>The occasion on which an object shows an effect or plays a sound.</summary>
public enum EffectTarget
{
    None = 0,
    Destroy = 1,
    Kill = 2,
    Hit = 3,
    Shot = 4,
    Reloading = 5,
    Wield = 6,
    UnWield = 7,
    Dry = 8,
    Step = 9,
    PickUp = 10,
    Stop = 11,
}
