namespace Vrex;

/// <summary>
/// Keeps the player's unit in sight: gives the camera its line of sight, and makes team mates directly in front of the camera
/// transparent. Belongs on the camera.
/// </summary>
public class OcclusionFader : Component
{
    /// <summary>Height in metres above the unit's feet to which the line of sight leads.</summary>
    const float Height = 1;

    /// <summary>How quickly the radius of the line of sight changes, as a rate per second.</summary>
    const float RadiusRate = 6;

    /// <summary>Distance in metres from the camera within which a team mate would fill much of the picture.</summary>
    const float Close = 2.8f;

    /// <summary>Radius in metres of the line of sight. It should be that of the unit.</summary>
    public float radius = 1.5f;

    /// <summary>Radius in metres while a wall hides the unit's middle, or the place beside it where the crosshair is. The player must then also see where the unit goes.</summary>
    public float hiddenRadius = 3;

    /// <summary>Opacity of what is made transparent, 0 to 1.</summary>
    public float opacity = 0.25f;

    readonly Dictionary<MeshView, Material> paled = [];
    readonly HashSet<MeshView> hiding = [];
    float currentRadius;

    protected override void OnFrame()
    {
        if (ActionServices.GameManager?.CurrentTransform.AliveOrNull() is not { } unit) return;
        var (eye, middle) = (Transform.Position, unit.Position + Vector3.UnitY * Height);
        var underCrosshair = middle + Transform.Right * Vector3.Dot(eye - middle, Transform.Right);
        var wantedRadius = IsHidden(eye, middle) || IsHidden(eye, underCrosshair) ? hiddenRadius : radius;
        currentRadius = float.Lerp(currentRadius, wantedRadius, Math.Min(RadiusRate * Clock.Delta, 1));
        Get<Camera>()?.LineOfSight = new(middle, currentRadius, opacity);
        hiding.Clear();
        PaleMates(unit, eye);
        RestoreOthers();
    }

    protected override void OnDisabled()
    {
        Get<Camera>()?.LineOfSight = null;
        hiding.Clear();
        RestoreOthers();
    }

    static bool IsHidden(Vector3 eye, Vector3 place) => PhysicsWorld.RaycastBetween(eye, place, out _, UnitLayers.Level);

    void PaleMates(Transform unit, Vector3 eye)
    {
        if (unit.Object.Get<HitPointsSystem>() is not { } own || ActionServices.GameRules?.Teams?.GetValueOrDefault(own.Team) is not { } side) return;
        foreach (var mate in side.Players)
            if (mate.Transform != unit && Vector3.Distance(mate.Transform.Position + Vector3.UnitY * Height, eye) < Close)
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
