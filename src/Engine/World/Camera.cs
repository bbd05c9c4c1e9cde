using System.Numerics;

namespace Engine;

/// <summary>Shows the world as it looks from its object, along that object's z, over the whole window and below all widgets.</summary>
public sealed class Camera : Component
{
    static readonly List<Camera> cameras = [];

    /// <summary>The lowest of those that are on: the one that shows the world itself.</summary>
    public static Camera? Main => InOrder() is [var lowest, ..] ? lowest : null;

    /// <summary>Those that have looked in this frame, from the lowest to the one that draws over all others.</summary>
    internal static List<Camera> ActiveCameras { get; } = [];

    /// <summary>How often they have.</summary>
    internal static long FrameCount { get; private set; }

    /// <summary>Degrees from the lower edge of the window to the upper one.</summary>
    public float FieldOfView { get; set => field = Math.Clamp(value, 1, 179); } = 40;

    /// <summary>Width by height. Under perspective a narrower window shows as much to the sides as one of this shape, and more above and below.</summary>
    public float MinAspectRatio { get; set; }

    /// <summary>Metres from the middle of the window to its upper edge. Above 0 there is no perspective, and the angle counts for nothing.</summary>
    public float HalfHeight
    {
        get;
        set
        {
            field = value;
            if (FirstHalfHeight <= 0) FirstHalfHeight = value;
        }
    }

    /// <summary>As its file states it. Sprites are painted for this, and a zoom only stretches them.</summary>
    internal float FirstHalfHeight { get; private set; }

    /// <summary>Only what lies between these two depths is seen.</summary>
    public float Near { get; set; } = 0.3f;
    public float Far { get; set; } = 300;

    public LayerMask Sees { get; set; } = LayerMask.All;

    /// <summary>A camera of a higher level draws over the others, whatever is nearer.</summary>
    public int Level { get; set; }

    public bool HasPerspective => HalfHeight <= 0;

    /// <summary>Where it stood when it last looked: what this frame is drawn from.</summary>
    internal ViewFrustum Frustum { get; private set; }

    /// <summary>The sprites, strokes, trails and particles that it saw then.</summary>
    internal WorldQuads Quads => field ??= new(this);

    internal SeenMeshes Meshes { get; } = new();

    ViewFrustum Now => new(this, Display.Size.X / Display.Size.Y);

    /// <summary>The pixel at which a point appears, from the window's lower left corner, and its depth, which is negative behind the camera.</summary>
    public Vector3 ToWindow(Vector3 point) => ToViewport(point) * new Vector3(Display.Size, 1);

    /// <summary>The same as shares of the window, from (0, 0) to (1, 1).</summary>
    public Vector3 ToViewport(Vector3 point) => Now.ToViewport(point);

    /// <summary>All that appears at this pixel, from the nearest that the camera sees on.</summary>
    public Ray RayThrough(Vector2 pixel) => Now.RayThrough(pixel / Display.Size);

    /// <summary>Whether some of this ball is in the picture, unless something hides it.</summary>
    public bool HasInView(Vector3 centre, float radius = 0) => Now.Sees(centre, radius);

    protected override void OnEnabled() => cameras.Add(this);

    /// <summary>What it has seen in this frame is still drawn: a scene ends between the look and the drawing.</summary>
    protected override void OnDisabled() => cameras.Remove(this);

    /// <summary>Once a frame, when everything has moved.</summary>
    internal static void UpdateAll()
    {
        FrameCount++;
        ActiveCameras.Clear();
        foreach (var camera in InOrder())
            if (!camera.Object.IsBeingDestroyedInScene) ActiveCameras.Add(camera);
        foreach (var camera in ActiveCameras) camera.Look();
    }

    void Look()
    {
        Frustum = Now;
        Meshes.Begin(Frustum, hasShadows: this == ActiveCameras[0]);
        MeshView.ShowAll(Sees, Meshes);
        if (Display.Painter != null) Quads.Gather();
    }

    static List<Camera> InOrder()
    {
        cameras.Sort(static (a, b) => (a.Level, a.Order).CompareTo((b.Level, b.Order)));
        return cameras;
    }
}

/// <summary>Half a line: where it begins, and its direction, of length 1.</summary>
public readonly record struct Ray(Vector3 Origin, Vector3 Direction)
{
    public Vector3 At(float distance) => Origin + Direction * distance;

    /// <summary>Where it meets a level floor of that height, if it ever does.</summary>
    public Vector3? AtHeight(float height) => (height - Origin.Y) / Direction.Y is >= 0 and < float.PositiveInfinity and var distance ? At(distance) : null;
}
