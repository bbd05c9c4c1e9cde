namespace Vrex.UI;

/// <summary>
/// Arrow near the edge of the screen that points to the nearest opponent. Appears when a living player in a running match has
/// seen no opponent for a while.
/// </summary>
public class EnemyArrow : UIBase
{
    /// <summary>Seconds between two checks for visible opponents.</summary>
    const float Pause = 0.2f;

    const float ChestHeight = 1;

    /// <summary>Shows and hides the arrow through its opacity.</summary>
    public WidgetGroup group = null!;

    /// <summary>Seconds without a visible opponent until the arrow appears.</summary>
    public float patience = 3;

    /// <summary>Distance of the arrow from the middle of the screen, as a share of the distance to the edges.</summary>
    public Vector2 reach = new(0.86f, 0.64f);

    double seenAt;
    Transform? nearest;

    protected override void OnFirstFrame()
    {
        seenAt = Clock.Time;
        Repeat(Pause, Look);
    }

    protected override void OnFrame()
    {
        var points = nearest.IsAlive() && Clock.Time - seenAt >= patience;
        group.Opacity = points ? 1 : 0;
        if (points) PointAlong(nearest!.Position - ActionServices.GameManager!.CurrentTransform!.Position);
    }

    static bool IsFighting => ActionServices.Master is LocalMaster { Phase: GamePhase.Game };

    static Vector3 ChestOf(Transform unit) => unit.Position + Vector3.UnitY * ChestHeight;

    /// <summary>
    /// Whether the player can see the opponent. A free line from the player's unit also counts, since obstacles directly in
    /// front of the camera are made transparent.
    /// </summary>
    static bool IsInSight(Transform foe, Transform own) =>
        MainCamera?.Camera is { } eye && eye.HasInView(ChestOf(foe)) && (IsClear(eye.Transform.Position, ChestOf(foe)) || IsClear(ChestOf(own), ChestOf(foe)));

    static bool IsClear(Vector3 from, Vector3 to) => !PhysicsWorld.RaycastBetween(from, to, out _, UnitLayers.Level);

    static bool IsUp(INetPlayer player) => player.Transform.Object.Get<HitPointsSystem>() is { IsDead: false };

    void Look()
    {
        nearest = null;
        if (!IsFighting || HudExtensions.GetFromPlayer<HitPointsSystem>() is not { IsDead: false } own || ActionServices.GameRules?.Teams is not { } teams)
        {
            seenAt = Clock.Time;
            return;
        }
        var foes = teams.Values.Where(team => team.ID != own.Team).SelectMany(team => team.Players).Where(IsUp).Select(foe => foe.Transform).ToList();
        if (foes.Exists(foe => IsInSight(foe, own.Transform))) seenAt = Clock.Time;
        nearest = foes.MinBy(foe => Vector3.Distance(foe.Position, own.Transform.Position));
    }

    /// <summary>Moves and turns the arrow for a direction in the world. Up means straight ahead of the camera.</summary>
    void PointAlong(Vector3 way)
    {
        var bearing = MathF.Atan2(way.X, way.Z) - float.DegreesToRadians(MainCamera?.Transform.WorldAngles.Y ?? 0);
        Transform.Offset = new Vector2(MathF.Sin(bearing), MathF.Cos(bearing)) * reach * Transform.Parent!.Size / 2;
        Transform.LocalAngles = new(0, 0, -float.RadiansToDegrees(bearing));
    }
}
