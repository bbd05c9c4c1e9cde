namespace Vrex;

public static partial class ExtensionMethods
{
    /// <summary>Rounds to that many decimals. Like all rounding of the system it takes halves to the even neighbour.</summary>
    public static double Round(this double value, int power)
    {
        var scale = Math.Pow(10, power);
        return Math.Round(value * scale) / scale;
    }

    public static float Round(this float value, int power)
    {
        var scale = MathF.Pow(10, power);
        return MathF.Round(value * scale) / scale;
    }

    /// <summary>Rounds to whole tens, hundreds and so on.</summary>
    public static int Round(this int value, int power)
    {
        var scale = (int)Math.Pow(10, power);
        return scale == 0 ? 0 : (int)Math.Round(value / (double)scale) * scale;
    }
}
