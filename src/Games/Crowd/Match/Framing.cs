namespace Vrex.CROWD;

/// <summary>Keeps the player's whole crowd in the picture where the camera's zoom does not. It stands on the camera's pivot.</summary>
public class Framing : Component
{
    const float Rate = 3;

    public Camera camera = null!;

    /// <summary>Metres that it looks over the leader's head in the hangar, and degrees of its lens: from one row of followers to the most.</summary>
    public Clamper hangarLift = Clamper.Zero, hangarAngle = Clamper.Zero;
    public int mostRows = 6;

    /// <summary>Degrees of its lens in a match: from the crowd at which the zoom ends to one of so many.</summary>
    public Clamper matchAngle = Clamper.Zero;
    public int mostPeople = 800;

    protected override void OnFrame()
    {
        if (ActionServices.GameManager is not GameManagerCrowd { Preview: var crowd } match) return;
        if (match.IsInMatch || GameManagerCrowd.IsShop(MonoBehaviourBase.UI?.CurrentPage))
        {
            GlideTo(0, matchAngle.GetPercent(Share(crowd.Leader?.Player?.Count ?? 0, PlayerCrowd.WidestCount, mostPeople)));
            return;
        }
        var depth = Share(crowd.Rows, 1, mostRows);
        GlideTo(hangarLift.GetPercent(depth), hangarAngle.GetPercent(depth));
    }

    void GlideTo(float lift, float angle)
    {
        var step = 1 - MathF.Exp(-Rate * Clock.Delta);
        Transform.LocalPosition = Vector3.Lerp(Transform.LocalPosition, Vector3.UnitY * lift, step);
        camera.Angle = float.Lerp(camera.Angle, angle, step);
    }

    static float Share(float count, int least, int most) => Math.Clamp((count - least) / (most - least), 0, 1);
}
