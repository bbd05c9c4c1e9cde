namespace Vrex;

/// <summary>Lets the loose parts of a unit fly off when it dies, and puts them back when it respawns.</summary>
public class Detonator : MonoBehaviourBase, ISubscriber
{
    const float Mass = 300, Force = 150_000, Reach = 10, Scatter = 3, Torque = 300_000;

    /// <summary>The parts that can fly off.</summary>
    public Collider[] parts = [];

    /// <summary>Chance that a part flies off, 0 to 1.</summary>
    public float probability = 1;

    Transform[] baseTransforms = [];

    public string Description { get => Object.Name; set => Object.Name = value; }

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.Destroy) Detonate();
        if (message == Message.Respawn) Restore();
    }

    /// <summary>Lets the parts fly off.</summary>
    public void Detonate()
    {
        foreach (var part in parts) Detonate(part);
    }

    public void Detonate(Collider part)
    {
        if (GameRandom.Generator.NextSingle() > probability) return;
        part.Enabled = true;
        // Not below the effects service, which is a canvas whose scale follows the window.
        part.Transform.SetParent(null);
        part.Object.Layer = Layers.Named(UnitLayers.Pieces);
        var body = part.Object.GetOrAdd<Body>();
        body.Mass = Mass;
        body.ApplyExplosionForce(Force, Transform.Position + GameRandom.PointInSphere() * Scatter, Reach);
        body.ApplyTorque(GameRandom.PointInSphere() * Torque, ForceKind.Impulse);
    }

    /// <summary>Puts all parts back to their places.</summary>
    public void Restore()
    {
        for (var i = 0; i < baseTransforms.Length; i++) Restore(parts[i], i);
    }

    public void Restore(Collider part, int index)
    {
        part.Enabled = false;
        if (part.Get<Body>() is { } body)
        {
            body.Enabled = false;
            body.Destroy();
        }
        SetParent(part.Transform, baseTransforms[index]);
        part.Object.Layer = Layers.Named(UnitLayers.Ally);
    }

    /// <summary>Moves <c>target</c> to the place of <c>parent</c>, as its sibling and not as its child. The scale is copied, too.</summary>
    public static void SetParent(Transform target, Transform parent)
    {
        target.SetParent(parent.Parent, stay: false);
        target.LocalPosition = parent.LocalPosition;
        target.LocalRotation = parent.LocalRotation;
        target.LocalScale = parent.LocalScale;
    }

    protected override void OnFirstFrame()
    {
        Get<IHitPointsSystem>()?.AddSubscriber(this);
        baseTransforms = Array.ConvertAll(parts, part =>
        {
            var anchor = new SceneObject($"{part.Object.Name} Base").Transform;
            SetParent(anchor, part.Transform);
            return anchor;
        });
    }

    protected override void OnDestroyed()
    {
        foreach (var part in parts) part.AliveOrNull()?.Object.Destroy();
    }
}
