namespace Vrex;

public static partial class ExtensionMethods
{
    /// <summary>From pixels of the screen to units of the layout.</summary>
    public static Vector3 ToUI(this Vector3 world) => world / (MonoBehaviourBase.UI?.K ?? 1);

    /// <summary>Degrees from one direction to the other, seen along the axis.</summary>
    public static float AngleSigned(Vector3 v1, Vector3 v2, Vector3 n) =>
        float.RadiansToDegrees(MathF.Atan2(Vector3.Dot(n, Vector3.Cross(v1, v2)), Vector3.Dot(v1, v2)));

    /// <summary>Where one of several equal items stands in a row whose middle is at 0.</summary>
    public static float GetCenteredItemPos(int itemsCount, int itemIndex, float itemSize, float spacing) =>
        (itemIndex - (itemsCount - 1) / 2f) * (itemSize + spacing);
}
