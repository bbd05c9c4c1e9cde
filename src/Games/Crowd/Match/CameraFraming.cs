namespace Vrex.CROWD;

/// <summary>
/// Turns the view from the waiting crowd's faces to the town from above, keeps the player's whole crowd in the picture where
/// the camera's zoom does not, and looks over the town's wall as little as it can. It stands on the camera's pivot.
/// </summary>
public class CameraFraming : Component
{
    const float Rate = 3;

    public Camera camera = null!;

    /// <summary>Degrees that it looks down: at those who wait, and at a match.</summary>
    public float hangarPitch = 20, matchPitch = 50;

    /// <summary>Metres that it looks over the leader's head in the hangar, and degrees of its lens: from one row of followers to the most.</summary>
    public Clamper hangarLift = Clamper.Zero, hangarAngle = Clamper.Zero;
    public int mostRows = 6;

    /// <summary>The same metres in a shop, whose shelf leaves only the upper part of the window.</summary>
    public float shopLift;

    /// <summary>
    /// Degrees of its lens in a match, from the crowd at which the zoom ends to one of so many. They are those of a square
    /// window: a window of any other shape shows as much of the town.
    /// </summary>
    public Clamper matchAngle = Clamper.Zero;
    public int mostPeople = 800;

    /// <summary>
    /// At the town's edge so much of the picture may lie beyond: on each side; above, where the leader's label needs room; and
    /// above in an upright window, where it must keep clear of the panels.
    /// </summary>
    public float beyond = 0.15f, beyondAbove = 0.2f, beyondPanels = 0.25f;

    float pitch;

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
        if (crowd.IsLeaderAlone)
        {
            GlideTo(Vector3.UnitY * shopLift, hangarAngle.min, hangarPitch);
            return;
        }
        var depth = Share(crowd.Rows, 1, mostRows);
        GlideTo(Vector3.UnitY * hangarLift.GetPercent(depth), hangarAngle.GetPercent(depth), hangarPitch);
    }

    void GlideTo(Vector3 place, float angle, float goal)
    {
        var step = 1 - MathF.Exp(-Rate * Clock.Delta);
        pitch = float.Lerp(pitch, goal, step);
        Transform.LocalAngles = new(pitch, 0, 0);
        Transform.LocalPosition = Vector3.Lerp(Transform.LocalPosition, place, step);
        camera.FieldOfView = float.Lerp(camera.FieldOfView, angle, step);
    }

    /// <summary>The angle from the lower edge to the upper one at which the picture is as large as in a square window.</summary>
    static float ForWindow(float angle) =>
        2 * float.RadiansToDegrees(MathF.Atan(MathF.Tan(float.DegreesToRadians(angle) / 2) / MathF.Sqrt(Display.Size.X / Display.Size.Y)));

    /// <summary>
    /// How far it must stand from the leader, so that the inner part of the picture shows nothing but the town. How far it sees to
    /// the sides is taken where he is seen: the picture narrows towards its lower edge, and in a corner he would leave it.
    /// </summary>
    Vector3 WithinTown()
    {
        if (NavigationArea.Current is not { } town || Transform.Parent is not { } rig) return Vector3.Zero;
        var above = Display.Size.X < Display.Size.Y ? beyondPanels : beyondAbove;
        var place = Kept(town, rig.Position, Seen(0.5f, beyond), Seen(0.5f, 1 - above));
        var up = camera.ToViewport(Transform.Position + rig.Position - place).Y;
        return rig.FromWorld(Kept(town, place, Seen(beyond, up), Seen(1 - beyond, up))) with { Y = 0 };
    }

    /// <summary>The place nearest to that one from which both points that it sees lie in the town.</summary>
    static Vector3 Kept(NavigationArea town, Vector3 place, Vector3 one, Vector3 other)
    {
        var half = new Vector3(town.size.X, 0, town.size.Y) / 2;
        return Vector3.Clamp(place, town.Transform.Position - half - Vector3.Min(one, other), town.Transform.Position + half - Vector3.Max(one, other));
    }

    /// <summary>Where on the ground it looks through that point of the window, from its own place.</summary>
    Vector3 Seen(float across, float up) =>
        (camera.RayThrough(Display.Size * new Vector2(across, up)).AtHeight(0) ?? Transform.Position) - Transform.Position;

    static float Share(float count, int least, int most) => Math.Clamp((count - least) / (most - least), 0, 1);
}
