namespace Vrex;

/// <summary>
/// Makes the first obstacle in a line of sight transparent. Its mask must contain the layer of the sphere around the
/// player's unit. Otherwise things behind the unit become transparent, too.
/// </summary>
public class Transparenter : Component
{
    const int StepsBetweenLooks = 3;
    const float Range = 400, Opacity = 0.35f;

    /// <summary>Layers of the obstacles, and of the sphere around the player's unit.</summary>
    public LayerMask mask;

    /// <summary>Start of the line of sight, which follows its z axis. By default the component's own object.</summary>
    public Transform? origin;

    /// <summary>Material of a transparent obstacle. Null keeps the obstacle's own material and only lowers its opacity.</summary>
    public Material? transparentMaterial;

    /// <summary>Material that an obstacle gets afterwards. Null restores its own.</summary>
    public Material? normalMaterial;

    MeshView? transparent;
    Material normal = Material.Default;
    int frame;

    protected override void OnPhysics()
    {
        if (++frame % StepsBetweenLooks == 0) SeeThrough(FindObstacle(origin ?? Transform)?.Get<MeshView>());
    }

    protected override void OnDisabled() => SeeThrough(null);

    /// <summary>
    /// Returns the first obstacle; null if there is none. From the surface of the player's sphere the search goes on to its
    /// middle, since a wall hides most when the unit is right behind it.
    /// </summary>
    Collider? FindObstacle(Transform eye)
    {
        if (!PhysicsWorld.Raycast(new(eye.Position, eye.Forward), Range, out var hit, mask, triggers: true)) return null;
        if (!hit.Collider.Trigger) return hit.Collider;
        return PhysicsWorld.RaycastBetween(hit.Point, hit.Collider.Transform.Position, out var within, mask) ? within.Collider : null;
    }

    void SeeThrough(MeshView? view)
    {
        if (view == transparent) return;
        transparent?.Material = normalMaterial ?? normal;
        transparent = view;
        if (view == null) return;
        normal = view.Material;
        view.Material = transparentMaterial ?? normal with { Color = normal.Color with { A = Opacity } };
    }
}
