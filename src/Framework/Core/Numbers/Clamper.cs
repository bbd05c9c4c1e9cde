using System.Globalization;

namespace Vrex;

/// <summary>
/// A value with a lower and an upper bound. It is shared by reference: whoever wants to change one without changing
/// it for everybody clones it first. Also the operators change their left side and return it.
/// </summary>
public class Clamper : ISaved
{
    [Saved] public float min;
    [Saved] public float current = 1;
    [Saved] public float max = 1;

    TimedModifiers? timedModifiers;

    public Clamper() { }

    public Clamper(float value) : this(0, value, value) { }

    public Clamper(float current, float max) : this(0, current, max) { }

    public Clamper(float min, float current, float max)
    {
        this.min = min;
        this.current = current;
        this.max = max;
    }

    public Clamper(Dictionary<string, object?>? dictionary) => Deserealize(dictionary);

    public static Clamper Zero => new(0);

    /// <summary>How far the value is on its way from the lower to the upper bound; beyond them it leaves 0 to 1.</summary>
    public float Percent => max > min ? (current - min) / (max - min) : 0;

    public bool Minimum => current <= min;
    public bool Peaked => current >= max;

    public Clamper Clone() => new(min, current, max);

    public Dictionary<string, object?> Serialize() => DictionarySerializer.Serialize(this);
    public void Deserealize(Dictionary<string, object?>? dictionary) => DictionarySerializer.Deserialize(this, dictionary);

    /// <summary>What is added to it for a while only. All that sets the value anew ends that.</summary>
    public TimedModifiers TimedModifiers => timedModifiers ??= new(this);

    public void Refresh()
    {
        EndTimedModifiers();
        current = max;
    }

    public void Reset()
    {
        EndTimedModifiers();
        current = min;
    }

    /// <summary>The lower bound has the last word, also where it lies above the upper one.</summary>
    public void Clamp()
    {
        var most = max + (timedModifiers?.AllowedExcess ?? 0);
        if (current >= most) current = most;
        if (current <= min) current = min;
    }

    public void Plus(float value)
    {
        current += value;
        Clamp();
    }

    /// <summary>Adds a random share of the upper bound.</summary>
    public void AdditionByPercent(Clamper range) => Plus(range.RandomValue() * max);

    public float RandomValue() => GetPercent(GameRandom.Source.NextSingle());

    public float GetPercent(float percent) => min + (max - min) * percent;

    /// <summary>Takes over all three values as they are.</summary>
    public void Set(Clamper other)
    {
        EndTimedModifiers();
        min = other.min;
        current = other.current;
        max = other.max;
    }

    public void Set(float current)
    {
        SetUnclamped(current);
        Clamp();
    }

    /// <summary>Without clamping.</summary>
    public void SetUnclamped(float current)
    {
        EndTimedModifiers();
        this.current = current;
    }

    /// <summary>Sets both without clamping.</summary>
    public void Set(float current, float max)
    {
        EndTimedModifiers();
        this.current = current;
        this.max = max;
    }

    /// <summary>Rounds all three values up.</summary>
    public void ToInt()
    {
        min = MathF.Ceiling(min);
        current = MathF.Ceiling(current);
        max = MathF.Ceiling(max);
    }

    public override string ToString() => $"{Text(current)} | {Text(max)}";

    public string Info() => $"{Text(min)} | {(int)current} | {Text(max)}";

    /// <summary>The value as the player reads it, with the unit of this setting.</summary>
    public string ToString(SettingName setting) => setting switch
    {
        SettingName.Damage => $"{(int)min} - {max.ToDecimal()}",
        SettingName.Speed => $"{((int)max * 3.6f).ToDecimal()} {Unit("unit_kmh", "km/h")}",
        SettingName.AngularSpeed => $"{(int)max}°/{Unit("unit_seconds", "sec")}",
        SettingName.Cooldown => $"{(int)max} {Unit("unit_seconds", "sec")}",
        SettingName.Radius => $"{(int)max} {Unit("unit_metres", "m")}",
        _ => $"{(int)max}",
    };

    /// <summary>Where there are no texts, a number still needs its unit.</summary>
    static string Unit(string key, string english) => key.Translate() is var text && text != key ? text : english;

    static string Text(float value) => value.ToString("G7", CultureInfo.InvariantCulture);

    public static Clamper operator +(Clamper left, Clamper right) =>
        left.Change(left.min + right.min, left.current + right.current, left.max + right.max);

    public static Clamper operator -(Clamper left, Clamper right) =>
        left.Change(left.min - right.min, left.current - right.current, left.max - right.max);

    public static Clamper operator *(Clamper left, float factor) =>
        left.Change(left.min * factor, left.current * factor, left.max * factor);

    public static Clamper operator /(Clamper left, float factor) =>
        left.Change(left.min / factor, left.current / factor, left.max / factor);

    public static Clamper operator +(Clamper left, float value) => left.Change(left.min, left.current + value, left.max);

    public static Clamper operator -(Clamper left, float value) => left.Change(left.min, left.current - value, left.max);

    public static implicit operator float(Clamper clamper) => clamper.current;
    public static implicit operator Vector2(Clamper clamper) => new(clamper.current, clamper.max);
    public static implicit operator Clamper(Vector2 value) => new(value.X, value.Y);

    void EndTimedModifiers()
    {
        timedModifiers?.End();
        timedModifiers = null;
    }

    Clamper Change(float min, float current, float max)
    {
        this.min = min;
        this.current = current;
        this.max = max;
        Clamp();
        return this;
    }
}
