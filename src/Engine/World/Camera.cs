using System.Numerics;

namespace Engine;

/// <summary>Shows the 3D world as seen from its object, along the object's z axis. Fills the whole window, below all widgets.</summary>
public sealed class Camera : Component
{
    static readonly List<Camera> cameras = [];

    static Camera() => Game.Resetting += ActiveCameras.Clear;

    /// <summary>The camera with the lowest <see cref="DrawOrder"/>, which shows the world itself. Null if no camera is on.</summary>
    public static Camera? Main => InOrder() is [var lowest, ..] ? lowest : null;

    /// <summary>Cameras that draw the current frame, from the lowest <see cref="DrawOrder"/> to the highest.</summary>
    internal static List<Camera> ActiveCameras { get; } = [];

    /// <summary>Number of frames for which the cameras were updated.</summary>
    internal static long FrameCount { get; private set; }

    /// <summary>Vertical viewing angle in degrees, 1 to 179. Ignored without perspective.</summary>
    public float FieldOfView { get; set => field = Math.Clamp(value, 1, 179); } = 40;

    /// <summary>
    /// Smallest width of the view, as an aspect ratio (width by height). Narrower windows keep this width and show
    /// more above and below. Ignored without perspective.
    /// </summary>
    public float MinAspectRatio { get; set; }

    /// <summary>
    /// Smallest factor by which the view is enlarged in an upright window. Above 1 it leaves room for controls above and
    /// below, which a wide window has at its sides. Ignored without perspective.
    /// </summary>
    public float UprightView { get; set; } = 1;

    /// <summary>Half the height of the view in metres. Above 0 the camera shows no perspective, and <see cref="FieldOfView"/> is ignored.</summary>
    public float HalfHeight
    {
        get;
        set
        {
            field = value;
            if (FirstHalfHeight <= 0) FirstHalfHeight = value;
        }
    }

    /// <summary>First value of <see cref="HalfHeight"/>, from the content file. Sprites are painted for this size; a zoom only stretches them.</summary>
    internal float FirstHalfHeight { get; private set; }

    /// <summary>Distance in metres at which the view begins. Nearer things are not shown.</summary>
    public float Near { get; set; } = 0.3f;

    /// <summary>Distance in metres at which the view ends. Things further away are not shown.</summary>
    public float Far { get; set; } = 300;

    /// <summary>Layers that the camera shows.</summary>
    public LayerMask VisibleLayers { get; set; } = LayerMask.All;

    /// <summary>Drawing order among cameras. A camera with a higher value draws over those with lower values, whatever is nearer.</summary>
    public int DrawOrder { get; set; }

    /// <summary>What the camera keeps in sight, or null. Only meshes whose material <see cref="Material.GivesWay"/> become transparent for it.</summary>
    public LineOfSight? LineOfSight { get; set; }

    public bool HasPerspective => HalfHeight <= 0;

    /// <summary>View from which the current frame is drawn.</summary>
    internal ViewFrustum Frustum { get; private set; }

    /// <summary>Sprites, lines, trails and particles in view in the current frame.</summary>
    internal WorldQuads Quads => field ??= new(this);

    /// <summary>Meshes in view in the current frame.</summary>
    internal SeenMeshes Meshes { get; } = new();

    ViewFrustum Now => new(this, Display.Size.X / Display.Size.Y);

    /// <summary>
    /// Converts a world position to a pixel, counted from the window's lower left corner. Z is the distance in metres,
    /// negative behind the camera.
    /// </summary>
    public Vector3 ToWindow(Vector3 point) => ToViewport(point) * new Vector3(Display.Size, 1);

    /// <summary>
    /// Converts a world position to a share of the window, from (0, 0) at the lower left to (1, 1). Z is the distance
    /// in metres, negative behind the camera.
    /// </summary>
    public Vector3 ToViewport(Vector3 point) => Now.ToViewport(point);

    /// <summary>Returns the ray of all world positions that appear at a pixel. Pixels count from the window's lower left corner.</summary>
    public Ray RayThrough(Vector2 pixel) => Now.RayThrough(pixel / Display.Size);

    /// <summary>Whether any part of a ball lies within the view. It may still be hidden behind something.</summary>
    public bool HasInView(Vector3 centre, float radius = 0) => Now.Sees(centre, radius);

    protected override void OnEnabled() => cameras.Add(this);

    /// <summary>Removes the camera from the list. What it shows in this frame is kept, since a scene can end before it is drawn.</summary>
    protected override void OnDisabled() => cameras.Remove(this);

    /// <summary>Collects what each camera shows. Called once a frame, after everything has moved.</summary>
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
        Meshes.Begin(Frustum, HasPerspective ? LineOfSight : null, hasShadows: this == ActiveCameras[0]);
        MeshView.ShowAll(VisibleLayers, Meshes);
        if (Display.Painter != null) Quads.Gather();
    }

    static List<Camera> InOrder()
    {
        cameras.Sort(static (a, b) => (a.DrawOrder, a.UpdateOrder).CompareTo((b.DrawOrder, b.UpdateOrder)));
        return cameras;
    }
}

/// <summary>A ray from a point in a direction.</summary>
/// <param name="Direction">Unit vector.</param>
public readonly record struct Ray(Vector3 Origin, Vector3 Direction)
{
    /// <summary>Returns the point at a distance in metres from the origin.</summary>
    public Vector3 At(float distance) => Origin + Direction * distance;

    /// <summary>Returns the point at which the ray reaches a height, or null if it never does.</summary>
    public Vector3? AtHeight(float height) => (height - Origin.Y) / Direction.Y is >= 0 and < float.PositiveInfinity and var distance ? At(distance) : null;
}
