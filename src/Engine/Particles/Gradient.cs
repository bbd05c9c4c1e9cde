namespace Engine;

/// <summary>Reads between the values of a list that is spread evenly from 0 to 1. An empty list changes nothing.</summary>
static class Gradient
{
    internal static float At(float[] values, float share)
    {
        if (values.Length == 0) return 1;
        var (index, beyond) = Step(values.Length, share);
        return beyond == 0 ? values[index] : float.Lerp(values[index], values[index + 1], beyond);
    }

    internal static Color At(Color[] values, float share)
    {
        if (values.Length == 0) return Color.White;
        var (index, beyond) = Step(values.Length, share);
        return beyond == 0 ? values[index] : Color.Lerp(values[index], values[index + 1], beyond);
    }

    /// <summary>The last value passed, and how far it is to the next one.</summary>
    static (int Index, float Beyond) Step(int length, float share)
    {
        var at = share > 0 ? Math.Min(share, 1) * (length - 1) : 0;
        return ((int)at, at - (int)at);
    }
}
