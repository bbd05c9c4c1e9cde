namespace Vrex.UI;

/// <summary>Shows the way to the nearest opponent from the edge of the picture, once the player has seen none for a while.</summary>
public class FoeArrow : UIBase
{
    /// <summary>Seconds between two looks round.</summary>
    const float Pause = 0.2f;
    const float ChestHeight = 1;

    public Group group = null!;

    /// <summary>Seconds without an opponent in sight.</summary>
    public float patience = 3;

    /// <summary>How far out it lies, as shares of the way from the middle to the edges.</summary>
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

    static bool IsInSight(Transform foe)
    {
        var chest = foe.Position + Vector3.UnitY * ChestHeight;
        return MainCamera?.Camera is { } eye && eye.HasInView(chest) && !Space.Line(eye.Transform.Position, chest, out _, UnitLayers.Level);
    }

    static bool IsUp(INetPlayer player) => player.Transform.Object.Get<HitPointsSystem>() is { IsDead: false };

    void Look()
    {
        nearest = null;
        if (HudExtensions.OfPlayer<HitPointsSystem>() is not { IsDead: false } own || ActionServices.GameRules?.Teams is not { } teams) return;
        var foes = teams.Values.Where(team => team.ID != own.Team).SelectMany(team => team.Players).Where(IsUp).Select(foe => foe.Transform).ToList();
        if (foes.Exists(IsInSight)) seenAt = Clock.Time;
        nearest = foes.MinBy(foe => Vector3.Distance(foe.Position, own.Transform.Position));
    }

    /// <summary>Ahead, as the camera sees it, is up.</summary>
    void PointAlong(Vector3 way)
    {
        var bearing = MathF.Atan2(way.X, way.Z) - float.DegreesToRadians(MainCamera?.Transform.WorldAngles.Y ?? 0);
        Transform.Offset = new Vector2(MathF.Sin(bearing), MathF.Cos(bearing)) * reach * Transform.Parent!.Size / 2;
        Transform.LocalAngles = new(0, 0, -float.RadiansToDegrees(bearing));
    }
}
