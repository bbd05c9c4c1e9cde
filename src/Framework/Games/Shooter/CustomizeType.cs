namespace Vrex;

/// <summary>The parts of a soldier that can be dressed.</summary>
public enum CustomizeType
{
    None = 0,
    Helmet = 1,
    Vest = 2,
    Bags = 3,
    Jacket = 4,
    Gloves = 5,
    Glasses = 6,
    Head = 7,
    Neck = 8,
    Pants = 9,
    Boots = 10,
    Body = 11,
    Extra = 12,
    Legs = 13,
}
