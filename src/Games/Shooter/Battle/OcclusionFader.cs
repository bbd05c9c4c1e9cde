namespace Vrex;

/// <summary>
/// Makes parts of the level transparent while they hide the player's unit from the camera, and team mates directly in front of
/// the camera. Belongs on the camera.
/// </summary>
public class OcclusionFader : Component
{
    /// <summary>
    /// Height in metres above the unit's feet to which the line of sight leads, and distance in metres from this line within
    /// which a mesh is in the way.
    /// </summary>
    const float Height = 1, Width = 0.2f;

    /// <summary>Distance in metres before the unit at which the line of sight ends. A wall directly in front of the unit does not hide it.</summary>
    const float Girth = 0.6f;

    /// <summary>Distance in metres from the camera within which a team mate would fill much of the picture.</summary>
    const float Close = 2.8f;

    /// <summary>Number of physics steps between two checks.</summary>
    const int Pause = 4;

    /// <summary>Opacity of the meshes that are made transparent, 0 to 1.</summary>
    public float opacity = 0.25f;

    readonly Dictionary<MeshView, Material> paled = [];
    readonly HashSet<MeshView> hiding = [];
    List<MeshView>? level;
    int steps;

    protected override void OnPhysics()
    {
        if (++steps % Pause != 0 || ActionServices.GameManager?.CurrentTransform.AliveOrNull() is not { } unit) return;
        var (eye, middle) = (Transform.Position, unit.Position + Vector3.UnitY * Height);
        var seen = middle + Vector3.Normalize(eye - middle) * Girth;
        hiding.Clear();
        foreach (var view in level ??= Scene.FindComponents<MeshView>().FindAll(IsOfLevel))
            if (view.IsAlive() && Hides(view, eye, seen) && IsOfLevel(view)) hiding.Add(view);
        AddMates(unit, eye);
        foreach (var view in hiding) Pale(view);
        RestoreOthers();
    }

    protected override void OnDisabled()
    {
        hiding.Clear();
        RestoreOthers();
    }

    /// <summary>Whether the mesh belongs to the level. A weapon on the ground does so until somebody picks it up.</summary>
    static bool IsOfLevel(MeshView view) => view.Mesh != null && view.Object.GetAbove<IUnitController>() == null;

    /// <summary>
    /// Whether a mesh blocks the line between two points. Its bounding box decides. If the box surrounds both points, as that
    /// of the pool's rim does, a triangle of the mesh must block the line.
    /// </summary>
    static bool Hides(MeshView view, Vector3 eye, Vector3 seen)
    {
        var from = view.Transform.FromWorld(eye);
        var way = view.Transform.FromWorld(seen) - from;
        var width = new Vector3(Width) / view.Transform.WorldScale;
        var (a, b) = ((view.Mesh!.Min - width - from) / way, (view.Mesh.Max + width - from) / way);
        var (into, outOf) = (Vector3.Min(a, b), Vector3.Max(a, b));
        var isAround = Math.Max(into.X, into.Z) < 0 && Math.Min(outOf.X, outOf.Z) > 1;
        return Math.Max(Math.Max(into.X, into.Y), Math.Max(into.Z, 0)) <= Math.Min(Math.Min(outOf.X, outOf.Y), Math.Min(outOf.Z, 1))
            && (!isAround || IsCrossed(view.Mesh, from, way));
    }

    static bool IsCrossed(Mesh mesh, Vector3 from, Vector3 way)
    {
        var corners = mesh.Vertices;
        var triangles = mesh.Triangles;
        for (var i = 0; i < triangles.Length; i += 3)
            if (IsCrossed(corners[triangles[i]].Position - from, corners[triangles[i + 1]].Position - from, corners[triangles[i + 2]].Position - from, way)) return true;
        return false;
    }

    /// <summary>Whether a line from the origin crosses a triangle: it passes all edges on the same side, and ends beyond the triangle's plane.</summary>
    static bool IsCrossed(Vector3 a, Vector3 b, Vector3 c, Vector3 way)
    {
        var (ab, bc, ca) = (Vector3.Dot(way, Vector3.Cross(a, b)), Vector3.Dot(way, Vector3.Cross(b, c)), Vector3.Dot(way, Vector3.Cross(c, a)));
        if (!(ab > 0 && bc > 0 && ca > 0) && !(ab < 0 && bc < 0 && ca < 0)) return false;
        var normal = Vector3.Cross(b - a, c - a);
        return Vector3.Dot(a, normal) / Vector3.Dot(way, normal) is > 0 and < 1;
    }

    void AddMates(Transform unit, Vector3 eye)
    {
        if (unit.Object.Get<HitPointsSystem>() is not { } own || ActionServices.GameRules?.Teams?.GetValueOrDefault(own.Team) is not { } side) return;
        foreach (var mate in side.Players)
            if (mate.Transform != unit && Vector3.Distance(mate.Transform.Position + Vector3.UnitY * Height, eye) < Close)
                hiding.UnionWith(mate.Transform.Object.GetAllBelow<MeshView>());
    }

    void Pale(MeshView view)
    {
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
