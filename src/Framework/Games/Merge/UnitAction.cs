namespace Vrex;

/// <summary>How a unit comes into a cell of the merge board.</summary>
public enum UnitAction
{
    Moved = 0,
    Merged = 1,
    Bought = 2,
    BoughtFast = 3,
    Generated = 4,
    Removed = 5,
    GeneratedGold = 6,
}
