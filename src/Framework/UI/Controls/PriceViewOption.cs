namespace Vrex;

/// <summary>What a price view leaves away.</summary>
public enum PriceViewOption
{
    None = 0,
    HideRight = 1,
    HideLeft = 2,
}
