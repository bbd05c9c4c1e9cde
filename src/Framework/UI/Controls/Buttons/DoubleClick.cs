namespace Vrex;

/// <summary>For a button that sells the next thing as soon as it has sold one: a double click is to buy once.</summary>
public struct DoubleClick
{
    public const double Longest = 0.4;

    double endsAt;

    /// <summary>Notes a click, and says whether it only repeats the one before.</summary>
    public bool IsSecond()
    {
        if (Clock.Time < endsAt) return true;
        endsAt = Clock.Time + Longest;
        return false;
    }
}
