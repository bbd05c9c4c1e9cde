namespace Vrex;

public static partial class ExtensionMethods
{
    /// <summary>To that many decimals. Halves go to the even neighbour, as in all of the economy.</summary>
    public static double Round(double value, int power)
    {
        var scale = Math.Pow(10, power);
        return Math.Round(value * scale) / scale;
    }
}
