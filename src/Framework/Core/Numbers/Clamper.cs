using System.Globalization;

namespace Vrex;

/// <summary>
/// A number with a lower and an upper limit, such as hit points. Shared by reference: to change one object's number alone, clone
/// it first. Note that operators such as + also change their left operand and return it.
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

    /// <summary>Position of the value between the limits: 0 at the lower, 1 at the upper one. Outside this range if the value exceeds them.</summary>
    public float Percent => max > min ? (current - min) / (max - min) : 0;

    /// <summary>Whether the value is at its lower limit.</summary>
    public bool Minimum => current <= min;

    /// <summary>Whether the value is at its upper limit.</summary>
    public bool Peaked => current >= max;

    public Clamper Clone() => new(min, current, max);

    public Dictionary<string, object?> Serialize() => DictionarySerializer.Serialize(this);
    public void Deserealize(Dictionary<string, object?>? dictionary) => DictionarySerializer.Deserialize(this, dictionary);

    /// <summary>Temporary changes of the value. Setting a new value ends them.</summary>
    public TimedModifiers TimedModifiers => timedModifiers ??= new(this);

    /// <summary>Sets the value to its upper limit.</summary>
    public void Refresh()
    {
        EndTimedModifiers();
        current = max;
    }

    /// <summary>Sets the value to its lower limit.</summary>
    public void Reset()
    {
        EndTimedModifiers();
        current = min;
    }

    /// <summary>Brings the value back between its limits. If they contradict each other, the lower limit wins.</summary>
    public void Clamp()
    {
        var most = max + (timedModifiers?.AllowedExcess ?? 0);
        if (current >= most) current = most;
        if (current <= min) current = min;
    }

    /// <summary>Adds to the value, within its limits.</summary>
    public void Plus(float value)
    {
        current += value;
        Clamp();
    }

    /// <summary>Adds a random share of the upper limit.</summary>
    /// <param name="range">Limits of the share, where 1 is the whole upper limit.</param>
    public void AdditionByPercent(Clamper range) => Plus(range.RandomValue() * max);

    /// <summary>Returns a random number between the limits.</summary>
    public float RandomValue() => GetPercent(GameRandom.Generator.NextSingle());

    /// <summary>Returns the number at this position between the limits. 0 is the lower limit, 1 the upper one.</summary>
    public float GetPercent(float percent) => min + (max - min) * percent;

    /// <summary>Copies the value and the limits of another object, without clamping.</summary>
    public void Set(Clamper other)
    {
        EndTimedModifiers();
        min = other.min;
        current = other.current;
        max = other.max;
    }

    /// <summary>Sets the value, within its limits.</summary>
    public void Set(float current)
    {
        SetUnclamped(current);
        Clamp();
    }

    /// <summary>Sets the value, even if it is outside its limits.</summary>
    public void SetUnclamped(float current)
    {
        EndTimedModifiers();
        this.current = current;
    }

    /// <summary>Sets the value and its upper limit, without clamping.</summary>
    public void Set(float current, float max)
    {
        EndTimedModifiers();
        this.current = current;
        this.max = max;
    }

    /// <summary>Rounds the value and both limits up to whole numbers.</summary>
    public void ToInt()
    {
        min = MathF.Ceiling(min);
        current = MathF.Ceiling(current);
        max = MathF.Ceiling(max);
    }

    public override string ToString() => $"{Text(current)} | {Text(max)}";

    /// <summary>Lower limit, value and upper limit as text, for log lines.</summary>
    public string Info() => $"{Text(min)} | {(int)current} | {Text(max)}";

    /// <summary>Returns the value as text for the player, with the unit of this characteristic.</summary>
    public string ToString(SettingName setting) => setting switch
    {
        SettingName.Damage => $"{(int)min} - {max.ToDecimal()}",
        SettingName.Speed => $"{((int)max * 3.6f).ToDecimal()} {Unit("unit_kmh", "km/h")}",
        SettingName.AngularSpeed => $"{(int)max}°/{Unit("unit_seconds", "sec")}",
        SettingName.Cooldown => $"{(int)max} {Unit("unit_seconds", "sec")}",
        SettingName.Radius => $"{(int)max} {Unit("unit_metres", "m")}",
        _ => $"{(int)max}",
    };

    /// <summary>Returns the translated unit, or the English one if there is no translation.</summary>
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

    /// <summary>Ends all temporary changes. Their later removal then has no effect on the value.</summary>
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
