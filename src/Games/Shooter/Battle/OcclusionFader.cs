namespace Vrex;

/// <summary>
/// Keeps the player's unit in sight. Walls that hide it become transparent, and so do walls and team mates directly in front of the camera.
/// Belongs on the camera.
/// </summary>
public class OcclusionFader : Component
{
    /// <summary>Height in metres of a unit's middle above its feet, and of its knees. Something that only reaches up to the knees may stand in front of it.</summary>
    const float Middle = 1, Knees = 0.5f;

    /// <summary>Distance in metres from the camera within which a team mate would fill much of the picture.</summary>
    const float Close = 2.8f;

    /// <summary>Metres beyond the crosshair that stay in sight, as far from the camera as the unit. A wall beside the unit is further away, and stays opaque.</summary>
    const float BesideCrosshair = 0.2f;

    /// <summary>
    /// Ball in front of the camera in which a wall would fill much of the picture: distance of its centre and its radius, in
    /// metres. It ends before the unit, so that cover beside the unit stays opaque.
    /// </summary>
    const float BallDistance = 1, BallRadius = 1.4f;

    /// <summary>Half the unit's width in metres.</summary>
    public float width = 0.3f;

    /// <summary>Opacity of what is made transparent, 0 to 1.</summary>
    public float opacity = 0.12f;

    readonly Collider[] near = new Collider[16];

    protected override void OnFrame()
    {
        if (ActionServices.GameManager?.CurrentTransform.AliveOrNull() is not { } unit) return;
        KeepInSight(unit.Position + Vector3.UnitY * Knees);
        OpenNearWalls(unit.Position);
        OpenCloseMates(unit, Transform.Position);
    }

    protected override void OnDisabled() => Get<Camera>()?.LineOfSight = null;

    /// <summary>Keeps the unit in sight. If the player aims with the camera, also what is beside it up to the crosshair, where he must see what comes.</summary>
    void KeepInSight(Vector3 unit)
    {
        var (eye, ahead, right) = (Transform.Position, Transform.Forward, Transform.Right);
        var crosshair = Object.GetAbove<AimingCamera>() != null ? eye + ahead * Vector3.Dot(unit - eye, ahead) : unit;
        var aside = Vector3.Dot(crosshair - unit, right);
        var first = unit + right * Math.Min(aside - BesideCrosshair, -width);
        var last = unit + right * Math.Max(aside + BesideCrosshair, width);
        Get<Camera>()?.LineOfSight = new(first, last with { Y = Math.Max(crosshair.Y, unit.Y) }, opacity);
    }

    /// <summary>Lets walls close to the camera give way even if they hide nothing that it keeps in sight. The ground's edge has no mesh on its colliders, and stays.</summary>
    void OpenNearWalls(Vector3 unit)
    {
        var (eye, ahead) = (Transform.Position, Transform.Forward);
        var radius = Math.Min(BallRadius, Vector3.Dot(unit - eye, ahead) - BallDistance);
        var count = PhysicsWorld.Overlap(eye + ahead * BallDistance, radius, near, UnitLayers.Level);
        foreach (var collider in near.AsSpan(0, count))
            if (collider.Object.GetAbove<MeshView>() is { Material.GivesWay: true } wall) wall.GiveWay();
    }

    void OpenCloseMates(Transform unit, Vector3 eye)
    {
        if (unit.Object.Get<HitPointsSystem>() is not { } own || ActionServices.GameRules?.Teams?.GetValueOrDefault(own.Team) is not { } side) return;
        foreach (var mate in side.Players)
            if (mate.Transform != unit && Vector3.Distance(mate.Transform.Position + Vector3.UnitY * Middle, eye) < Close)
                foreach (var view in mate.Transform.Object.GetAllBelow<MeshView>()) view.GiveWay();
    }
}
