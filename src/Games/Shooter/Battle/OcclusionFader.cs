namespace Vrex;

/// <summary>
/// Keeps the player's unit in sight. Walls that hide it become transparent, and so do team mates directly in front of the camera.
/// Belongs on the camera.
/// </summary>
public class OcclusionFader : Component
{
    /// <summary>Height in metres of a unit's middle above its feet, and of its knees. Something that only reaches up to the knees may stand in front of it.</summary>
    const float Middle = 1, Knees = 0.5f;

    /// <summary>Distance in metres from the camera within which a team mate would fill much of the picture.</summary>
    const float Close = 2.8f;

    /// <summary>Metres beyond the crosshair that stay in sight. The camera keeps a larger distance from a wall beside it, which therefore stays opaque.</summary>
    const float BesideCrosshair = 0.2f;

    /// <summary>Half the unit's width in metres.</summary>
    public float width = 0.3f;

    /// <summary>Opacity of what is made transparent, 0 to 1.</summary>
    public float opacity = 0.12f;

    readonly Dictionary<MeshView, Material> paled = [];
    readonly HashSet<MeshView> hiding = [];

    protected override void OnFrame()
    {
        if (ActionServices.GameManager?.CurrentTransform.AliveOrNull() is not { } unit) return;
        KeepInSight(unit.Position + Vector3.UnitY * Knees);
        hiding.Clear();
        PaleMates(unit, Transform.Position);
        RestoreOthers();
    }

    protected override void OnDisabled()
    {
        Get<Camera>()?.LineOfSight = null;
        hiding.Clear();
        RestoreOthers();
    }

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

    void PaleMates(Transform unit, Vector3 eye)
    {
        if (unit.Object.Get<HitPointsSystem>() is not { } own || ActionServices.GameRules?.Teams?.GetValueOrDefault(own.Team) is not { } side) return;
        foreach (var mate in side.Players)
            if (mate.Transform != unit && Vector3.Distance(mate.Transform.Position + Vector3.UnitY * Middle, eye) < Close)
                foreach (var view in mate.Transform.Object.GetAllBelow<MeshView>()) Pale(view);
    }

    void Pale(MeshView view)
    {
        hiding.Add(view);
        if (paled.TryAdd(view, view.Material)) view.Material = view.Material with { Color = view.Material.Color with { A = opacity } };
    }

    void RestoreOthers()
    {
        foreach (var (view, material) in paled)
        {
            if (hiding.Contains(view)) continue;
            paled.Remove(view);
            if (view.IsAlive()) view.Material = material;
        }
    }
}
