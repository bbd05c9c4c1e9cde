namespace Vrex;

/// <summary>What a boost icon stands for.</summary>
public enum BoostIconType
{
    None = 0,
    TimeLap = 1,
    TimeMoney = 2,
}
