namespace Vrex;

/// <summary>Makes the first thing on a line of sight see-through. Put the layer of the player's ball in its mask, or it takes what lies behind the player too.</summary>
public class Transparenter : Component
{
    const int StepsBetweenLooks = 3;
    const float Range = 400, Opacity = 0.35f;

    public LayerMask mask;

    /// <summary>It looks along this object's z, or else its own.</summary>
    public Transform? origin;

    /// <summary>Without one, each thing keeps its colour and only pales.</summary>
    public Material? transparentMaterial;

    /// <summary>What it leaves a thing in afterwards. Without one, each gets back what it wore.</summary>
    public Material? normalMaterial;

    MeshView? transparent;
    Material normal = Material.Default;
    int frame;

    protected override void OnPhysics()
    {
        if (++frame % StepsBetweenLooks == 0) SeeThrough(FindObstacle(origin ?? Transform)?.Get<MeshView>());
    }

    protected override void OnDisabled() => SeeThrough(null);

    /// <summary>From the player's ball it looks on to the ball's middle: a wall hides most where the unit stands right behind it.</summary>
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
