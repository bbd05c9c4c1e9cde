namespace Vrex.CROWD;

/// <summary>
/// Adjusts the camera's angle, distance and field of view: from the crowd in the menu to the town from above in a match. Keeps the
/// player's crowd in the picture and shows as little as possible beyond the town's wall. Attached to the camera's pivot.
/// </summary>
public class CameraFraming : Component
{
    const float Rate = 3;

    public Camera camera = null!;

    /// <summary>Degrees by which the camera looks down, in the menu and in a match.</summary>
    public float hangarPitch = 20, matchPitch = 50;

    /// <summary>Metres that the camera aims above the leader in the menu, from one row of followers to <see cref="mostRows"/>.</summary>
    public Clamper hangarLift = Clamper.Zero;

    /// <summary>Field of view in the menu in degrees, from one row of followers to <see cref="mostRows"/>.</summary>
    public Clamper hangarAngle = Clamper.Zero;

    /// <summary>Number of rows at which the camera in the menu is furthest away.</summary>
    public int mostRows = 6;

    /// <summary>
    /// Metres that the camera aims above the leader in an upright window's shop, from half a screen to a phone. The shelf covers the
    /// lower part of the window, and more of a low one.
    /// </summary>
    public Clamper shopLift = Clamper.Zero;

    /// <summary>Metres from the leader to the point that the camera aims at in a wide window's shop, where the shelf covers the right half.</summary>
    public Vector3 wideShopAim;

    /// <summary>Field of view in a wide window's shop, in degrees.</summary>
    public float wideShopAngle = 38;

    /// <summary>
    /// Field of view in a match in degrees, from <see cref="PlayerCrowd.WidestCount"/> people to <see cref="mostPeople"/>. Applies to a
    /// square window; other shapes show an equal area.
    /// </summary>
    public Clamper matchAngle = Clamper.Zero;

    /// <summary>Size of the crowd at which the field of view in a match is widest.</summary>
    public int mostPeople = 800;

    /// <summary>Share of the picture's width that may show the area beyond the town, at each side. 0 to 1.</summary>
    public float beyond = 0.15f;

    /// <summary>Share of the picture's height that may show the area beyond the town, at the top of a wide window. 0 to 1.</summary>
    public float beyondAbove = 0.2f;

    /// <summary>Share of the picture's height that may show the area beyond the town, at the top of an upright window. 0 to 1. Panels cover a part of it.</summary>
    public float beyondPanels = 0.25f;

    /// <summary>
    /// Distance in metres up to which there are shadows, in the menu and in a match. In the menu, the camera looks along a whole street. With
    /// shadows all along it, those of the people in front would be ragged. Where people cast none, the menu has the range of a match.
    /// </summary>
    public Clamper shadowRange = Clamper.Zero;

    float pitch, pitchSpeed, angleSpeed;
    Vector3 velocity;

    protected override void OnFirstFrame() => pitch = hangarPitch;

    protected override void OnFrame()
    {
        if (ActionServices.GameManager is not GameManagerCrowd { Preview: var crowd } match) return;
        if (match.IsInMatch)
        {
            var size = Share(crowd.Leader?.Player?.Count ?? 0, PlayerCrowd.WidestCount, mostPeople);
            GlideTo(WithinTown(), ForWindow(matchAngle.GetPercent(size)), matchPitch);
            return;
        }
        var (place, angle) = MenuView(crowd);
        GlideTo(place, angle, hangarPitch);
    }

    /// <summary>Moves the camera to its place in the menu or in a shop at once. Only the field of view still changes smoothly.</summary>
    public void Cut(Preview crowd) => (Transform.LocalPosition, Transform.LocalAngles, velocity) = (MenuView(crowd).Place, new(pitch, 0, 0), Vector3.Zero);

    /// <summary>Returns the pivot's offset from the leader and the field of view in degrees, for the menu or for a shop.</summary>
    (Vector3 Place, float Angle) MenuView(Preview crowd)
    {
        if (crowd.IsLeaderAlone && Display.IsWide) return (wideShopAim, wideShopAngle);
        if (crowd.IsLeaderAlone) return (Vector3.UnitY * shopLift.GetPercent(Share(Display.Size.Y / Display.Size.X, 1.5f, 1.75f)), hangarAngle.min);
        var depth = Share(crowd.Rows, 1, mostRows);
        return (Vector3.UnitY * hangarLift.GetPercent(depth), hangarAngle.GetPercent(depth));
    }

    void GlideTo(Vector3 place, float angle, float goal)
    {
        pitch = pitch.SpringTo(goal, ref pitchSpeed, Rate);
        Transform.LocalAngles = new(pitch, 0, 0);
        Transform.LocalPosition = Transform.LocalPosition.SpringTo(place, ref velocity, Rate);
        camera.FieldOfView = camera.FieldOfView.SpringTo(angle, ref angleSpeed, Rate);
        var height = Display.HasPixelLighting ? Share(pitch, hangarPitch, matchPitch) : 1;
        NavigationArea.Current?.Object.GetBelow<Sky>()?.ShadowRange = shadowRange.GetPercent(height);
    }

    /// <summary>Converts the field of view of a square window to the vertical one that shows an equal area in the current window.</summary>
    static float ForWindow(float angle) =>
        2 * float.RadiansToDegrees(MathF.Atan(MathF.Tan(float.DegreesToRadians(angle) / 2) / MathF.Sqrt(Display.Size.X / Display.Size.Y)));

    /// <summary>
    /// Returns the pivot's offset from the leader at which the inner part of the picture shows only the town. The width is measured at
    /// the leader's height in the picture, because the picture shows less ground towards its lower edge.
    /// </summary>
    Vector3 WithinTown()
    {
        if (NavigationArea.Current is not { } town || Transform.Parent is not { } rig) return Vector3.Zero;
        var above = Display.IsWide ? beyondAbove : beyondPanels;
        var place = Kept(town, rig.Position, Seen(0.5f, beyond), Seen(0.5f, 1 - above));
        var up = camera.ToViewport(Transform.Position + rig.Position - place).Y;
        return rig.FromWorld(Kept(town, place, Seen(beyond, up), Seen(1 - beyond, up))) with { Y = 0 };
    }

    /// <summary>Returns the nearest place from which both seen points lie within the town.</summary>
    static Vector3 Kept(NavigationArea town, Vector3 place, Vector3 one, Vector3 other)
    {
        var half = new Vector3(town.size.X, 0, town.size.Y) / 2;
        return Vector3.Clamp(place, town.Transform.Position - half - Vector3.Min(one, other), town.Transform.Position + half - Vector3.Max(one, other));
    }

    /// <summary>Returns the ground point seen at a point of the window, relative to the camera's pivot. Both coordinates are 0 to 1.</summary>
    Vector3 Seen(float across, float up) =>
        (camera.RayThrough(Display.Size * new Vector2(across, up)).AtHeight(0) ?? Transform.Position) - Transform.Position;

    static float Share(float value, float least, float most) => Math.Clamp((value - least) / (most - least), 0, 1);
}
