namespace Engine;

/// <summary>
/// Interpolates between the values of a list, such as the colours of a particle during its life. The first value belongs to
/// position 0, the last to 1.
/// </summary>
static class Gradient
{
    /// <summary>Returns the number at a position from 0 to 1. Returns 1 if the list is empty.</summary>
    internal static float At(float[] values, float share)
    {
        if (values.Length == 0) return 1;
        var (index, beyond) = Step(values.Length, share);
        return beyond == 0 ? values[index] : float.Lerp(values[index], values[index + 1], beyond);
    }

    /// <summary>Returns the colour at a position from 0 to 1. Returns white if the list is empty.</summary>
    internal static Color At(Color[] values, float share)
    {
        if (values.Length == 0) return Color.White;
        var (index, beyond) = Step(values.Length, share);
        return beyond == 0 ? values[index] : Color.Lerp(values[index], values[index + 1], beyond);
    }

    /// <summary>Returns the index of the last value before a position, and the progress from there to the next value, 0 to 1.</summary>
    static (int Index, float Beyond) Step(int length, float share)
    {
        var at = share > 0 ? Math.Min(share, 1) * (length - 1) : 0;
        return ((int)at, at - (int)at);
    }
}
