/*
 * Does arithmetic on a min, current and max held together. Each operator works out the three
 * values and passes them to Change, which writes them into the left operand and returns that same
 * object, so a + b alters a. Copy the left side first if its old values are still needed.
 */
namespace Vrex;

public partial class Clamper
{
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
    /// <summary>
    /// Carries no min, so a round trip through Vector2 loses it.
    /// </summary>
    public static implicit operator Vector2(Clamper clamper) => new(clamper.current, clamper.max);
    public static implicit operator Clamper(Vector2 value) => new(value.X, value.Y);

    Clamper Change(float min, float current, float max)
    {
        this.min = min;
        this.current = current;
        this.max = max;
        // Runs after all three are stored, so current meets the new bounds.
        Clamp();
        return this;
    }
}
