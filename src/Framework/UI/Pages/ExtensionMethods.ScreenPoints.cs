namespace Vrex;

public static partial class ExtensionMethods
{
    /// <summary>From pixels of the screen to units of the layout.</summary>
    public static Vector3 ToUI(this Vector3 world) => world / (MonoBehaviourBase.UI?.K ?? 1);

    /// <summary>Where a point of the world appears, as shares of the window. What lies behind the camera is put below the window, on its true side.</summary>
    public static Vector2 From3DToUI(this Vector3 world, IMainCamera? mainCamera, IUI? ui = null)
    {
        if (mainCamera?.Camera is not { } camera) return Vector2.Zero;
        var seen = camera.ToViewport(world);
        return camera.HasPerspective && seen.Z < 0 ? new(seen.Y > 0 ? 1 - seen.X : seen.X, -1) : seen.AsVector2();
    }
}
