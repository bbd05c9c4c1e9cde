namespace Vrex;

/// <summary>
/// Temporary changes of a value, such as those of a bonus. The limits of the value restrict the effect, but not what is taken
/// back later. Therefore the original value returns, in whatever order the changes end.
/// </summary>
public sealed class TimedModifiers(Clamper value)
{
    /// <summary>Sum of all changes, before limits.</summary>
    float total;
    int running;
    bool hasEnded;

    /// <summary>How much of the current value comes from temporary changes.</summary>
    public float EffectiveAmount { get; private set; }

    /// <summary>How far the value may exceed its upper limit now.</summary>
    internal float AllowedExcess { get; private set; }

    /// <summary>Adds an amount to the value for a while.</summary>
    /// <param name="amount">Amount to add. May be negative.</param>
    /// <param name="mayExceed">Whether the value may go above its upper limit.</param>
    /// <returns>An action that takes the amount back. Has no effect if the value has been set anew since.</returns>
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

    /// <summary>Ends all changes. The value keeps its current number.</summary>
    internal void End() => hasEnded = true;

    /// <summary>
    /// Changes the sum of modifiers and applies it. A value that is below its lower limit without modifiers stays there, such as the hit
    /// points of the dead. Amounts already used up, such as ammunition, are not taken back.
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
