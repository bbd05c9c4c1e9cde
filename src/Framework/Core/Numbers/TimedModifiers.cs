namespace Vrex;

/// <summary>
/// What is added to a value for a while only. The bounds cut what is felt of it, not what is taken back: whichever is
/// over first, in the end the value has its own again.
/// </summary>
public sealed class TimedModifiers(Clamper value)
{
    float total;
    int running;
    bool hasEnded;

    /// <summary>How much of the value is not its own.</summary>
    public float EffectiveAmount { get; private set; }

    /// <summary>By how much the value may exceed its upper bound now.</summary>
    internal float AllowedExcess { get; private set; }

    /// <returns>What takes it back, unless the value has been set anew by then.</returns>
    public Action Apply(float amount, bool mayExceed)
    {
        running++;
        Add(amount, mayExceed);
        return () =>
        {
            running--;
            Add(-amount, mayExceed);
        };
    }

    internal void End() => hasEnded = true;

    /// <summary>
    /// What lies below the lower bound by itself, as the hit points of the dead do, stays there. What was used up of a loan,
    /// as ammunition is, is not owed.
    /// </summary>
    void Add(float amount, bool mayExceed)
    {
        if (hasEnded) return;
        var own = value.current - EffectiveAmount;
        total += amount;
        if (mayExceed) AllowedExcess += amount;
        value.current = Math.Max(own + total, Math.Min(mayExceed ? own : value.current, value.min));
        if (!mayExceed) value.current = Math.Min(value.current, value.max);
        EffectiveAmount = running > 0 ? value.current - own : 0;
    }
}
