namespace Vrex;

public static partial class ExtensionMethods
{
    /// <summary>Converts screen pixels to layout units.</summary>
    public static Vector3 ToUI(this Vector3 world) => world / (MonoBehaviourBase.UI?.K ?? 1);

    /// <summary>
    /// Returns where a point in the world appears in the window, as a share of its width and height. A point behind the camera is
    /// placed below the window, on its correct side.
    /// </summary>
    public static Vector2 From3DToUI(this Vector3 world, IMainCamera? mainCamera, IUI? ui = null)
    {
        if (mainCamera?.Camera is not { } camera) return Vector2.Zero;
        var seen = camera.ToViewport(world);
        return camera.HasPerspective && seen.Z < 0 ? new(seen.Y > 0 ? 1 - seen.X : seen.X, -1) : seen.AsVector2();
    }
}
