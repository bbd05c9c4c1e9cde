namespace Vrex;

/// <summary>
/// Makes the level transparent where it is nearer to the camera than the player's unit and would hide the unit or its target,
/// and team mates directly in front of the camera. Belongs on the camera.
/// </summary>
public class OcclusionFader : Component
{
    /// <summary>Height in metres above the unit's feet to which the line of sight leads.</summary>
    const float Height = 1;

    /// <summary>
    /// Distance in metres from the unit to the sides within which the level is in the way. It includes the crosshair, which is
    /// beside the unit. If it were longer, a wall that the unit drives along would seem to have a hole.
    /// </summary>
    const float Aside = 2;

    /// <summary>Distance in metres from the line of sight, up or down, within which a mesh is in the way. The floor must stay outside.</summary>
    const float Above = 0.2f;

    /// <summary>Distance in metres beyond the unit's middle from which the level is opaque. At 0 or less, a slanting wall would hide half of the unit.</summary>
    const float Beyond = 0.1f;

    /// <summary>Distance in metres from the camera within which a team mate would fill much of the picture.</summary>
    const float Close = 2.8f;

    /// <summary>Opacity of the meshes that are made transparent, 0 to 1.</summary>
    public float opacity = 0.25f;

    readonly Dictionary<MeshView, Material> paled = [];
    readonly HashSet<MeshView> hiding = [];
    List<MeshView>? level;

    protected override void OnFrame()
    {
        if (ActionServices.GameManager?.CurrentTransform.AliveOrNull() is not { } unit) return;
        var (eye, middle) = (Transform.Position, unit.Position + Vector3.UnitY * Height);
        var opaqueFrom = Vector3.Dot(middle - eye, Transform.Forward) + Beyond;
        var side = Vector3.Normalize(Vector3.Cross(middle - eye, Transform.Up)) / Aside;
        var opaqueBeside = new Plane(side, -Vector3.Dot(side, eye));
        hiding.Clear();
        foreach (var view in level ??= Scene.FindComponents<MeshView>().FindAll(IsOfLevel))
            if (view.IsAlive() && Hides(view, eye, middle) && IsOfLevel(view)) Pale(view, opaqueFrom, opaqueBeside);
        PaleMates(unit, eye);
        RestoreOthers();
    }

    protected override void OnDisabled()
    {
        hiding.Clear();
        RestoreOthers();
    }

    /// <summary>Whether the mesh belongs to the level. A weapon on the ground does so until somebody picks it up.</summary>
    static bool IsOfLevel(MeshView view) => view.Mesh != null && view.Object.GetAbove<IUnitController>() == null;

    /// <summary>Whether the bounding box of a mesh is close to the line between two points.</summary>
    static bool Hides(MeshView view, Vector3 eye, Vector3 seen)
    {
        var from = view.Transform.FromWorld(eye);
        var way = view.Transform.FromWorld(seen) - from;
        var scale = view.Transform.WorldScale;
        var nearest = (Vector3.Clamp(from, view.Mesh!.Min, view.Mesh.Max) - from) * scale;
        var aside = Aside * (1 + Material.Widening * Math.Max(Vector3.Distance(eye, seen) - nearest.Length(), 0));
        var width = new Vector3(aside, Above, aside) / scale;
        var (a, b) = ((view.Mesh.Min - width - from) / way, (view.Mesh.Max + width - from) / way);
        var (into, outOf) = (Vector3.Min(a, b), Vector3.Max(a, b));
        return Math.Max(Math.Max(into.X, into.Y), Math.Max(into.Z, 0)) <= Math.Min(Math.Min(outOf.X, outOf.Y), Math.Min(outOf.Z, 1));
    }

    void PaleMates(Transform unit, Vector3 eye)
    {
        if (unit.Object.Get<HitPointsSystem>() is not { } own || ActionServices.GameRules?.Teams?.GetValueOrDefault(own.Team) is not { } side) return;
        foreach (var mate in side.Players)
            if (mate.Transform != unit && Vector3.Distance(mate.Transform.Position + Vector3.UnitY * Height, eye) < Close)
                foreach (var view in mate.Transform.Object.GetAllBelow<MeshView>()) Pale(view);
    }

    /// <summary>Makes a mesh transparent until the next frame.</summary>
    /// <param name="opaqueFrom">Distance in metres from the camera at which it becomes opaque.</param>
    /// <param name="opaqueBeside">Plane on both sides of which it becomes opaque.</param>
    void Pale(MeshView view, float opaqueFrom = float.MaxValue, Plane opaqueBeside = default)
    {
        hiding.Add(view);
        if (paled.TryAdd(view, view.Material) || (view.Material.OpaqueFrom, view.Material.OpaqueBeside) != (opaqueFrom, opaqueBeside))
            view.Material = view.Material with { Color = view.Material.Color with { A = opacity }, OpaqueFrom = opaqueFrom, OpaqueBeside = opaqueBeside };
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
