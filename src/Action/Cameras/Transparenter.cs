namespace Vrex;

/// <summary>Makes the first thing on a line of sight see-through. Put the layer of the player's ball in its mask, or it takes what lies behind the player too.</summary>
public class Transparenter : Component
{
    const int StepsBetweenLooks = 3;
    const float Range = 400, Opacity = 0.35f;

    public LayerSet mask;

    /// <summary>It looks along this object's z, or else its own.</summary>
    public Transform? origin;

    /// <summary>Without one, each thing keeps its colour and only pales.</summary>
    public Coat? transparentMaterial;

    /// <summary>What it leaves a thing in afterwards. Without one, each gets back what it wore.</summary>
    public Coat? normalMaterial;

    MeshView? transparent;
    Coat normal = Coat.Plain;
    int frame;

    protected override void OnPhysics()
    {
        if (++frame % StepsBetweenLooks == 0) SeeThrough(FindObstacle(origin ?? Transform)?.Get<MeshView>());
    }

    protected override void OnDisabled() => SeeThrough(null);

    /// <summary>From the player's ball it looks on to the ball's middle: a wall hides most where the unit stands right behind it.</summary>
    Collider? FindObstacle(Transform eye)
    {
        if (!Space.Ray(new(eye.Position, eye.Forward), Range, out var hit, mask, triggers: true)) return null;
        if (!hit.Collider.Trigger) return hit.Collider;
        return Space.Line(hit.Point, hit.Collider.Transform.Position, out var within, mask) ? within.Collider : null;
    }

    void SeeThrough(MeshView? view)
    {
        if (view == transparent) return;
        transparent?.Coat = normalMaterial ?? normal;
        transparent = view;
        if (view == null) return;
        normal = view.Coat;
        view.Coat = transparentMaterial ?? normal with { Color = normal.Color with { A = Opacity } };
    }
}
