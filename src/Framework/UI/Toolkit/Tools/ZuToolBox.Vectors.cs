using Vrex;

namespace ZuTools;

public static partial class ZuToolBox
{
    /// <summary>A colour whose parts are given from 0 to 255.</summary>
    public static Color GetColor(byte r, byte g, byte b, byte a = 255) => new(r / 255f, g / 255f, b / 255f, a / 255f);
    public static Color SetAlpha(Color color, float a) => color.SetAlpha(a);

    public static Vector3 GetV3(Vector2 v, float z = 0) => new(v, z);

    /// <summary>To the nearest whole numbers; halves go to the even neighbour.</summary>
    public static Vector2 Round(Vector2 v) => Vector2.Round(v);
    public static Vector3 Round(Vector3 v) => Vector3.Round(v);

    /// <summary>Without the fractions.</summary>
    public static Vector2 Clamp(Vector2 v) => Vector2.Truncate(v);
    public static Vector3 Clamp(Vector3 v) => Vector3.Truncate(v);
}
