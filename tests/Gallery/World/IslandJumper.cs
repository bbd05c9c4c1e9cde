namespace Gallery;

/// <summary>Hops from island to island and back, and is squashed at each landing.</summary>
public sealed class IslandJumper : Component, IContactListener
{
    const float FlightTime = 1.1f, Flattest = 0.65f;
    const int SquashSteps = 6;

    public Transform[] islands = [];
    public Transform skin = null!;
    public ParticleEmitter dust = null!;

    Body2D body = null!;
    Routine? hop;
    int goal, way = 1;

    /// <summary>Raised at each landing, with the island.</summary>
    public event Action<SceneObject>? Landed;

    public void OnContact(in Contact contact)
    {
        if (contact.Normal != Vector3.UnitY || hop.IsAlive()) return;
        Landed?.Invoke(contact.Other.Object);
        dust.Play();
        hop = StartRoutine(Hop());
    }

    protected override void OnCreated() => body = Get<Body2D>()!;

    IEnumerator<Wait> Hop()
    {
        body.Velocity = Vector2.Zero;
        for (var step = 1; step <= 2 * SquashSteps; step++)
        {
            yield return Wait.PhysicsStep;
            if (step == SquashSteps) Leap();
            var height = float.Lerp(Flattest, 1, Math.Abs(step - SquashSteps) / (float)SquashSteps);
            skin.LocalScale = new(way / MathF.Sqrt(height), height, 1);
        }
    }

    void Leap()
    {
        if (goal + way < 0 || goal + way == islands.Length) way = -way;
        goal += way;
        var distance = (islands[goal].Position - Transform.Position).AsVector2();
        body.Velocity = distance / FlightTime + new Vector2(0, PhysicsWorld.Gravity * body.GravityScale * FlightTime / 2);
    }
}

/// <summary>Disappears with an effect when something touches it, and returns some seconds later.</summary>
public sealed class PickUp : Component, ITriggerListener
{
    const float Away = 3;

    public Sprite look = null!;

    public void OnEntered(AnyCollider mine, AnyCollider other)
    {
        if (!look.Enabled) return;
        look.Enabled = false;
        Get<ParticleEmitter>()!.Play();
        After(Away, () => look.Enabled = true);
    }
}

/// <summary>Moves a kinematic body up and down.</summary>
public sealed class BobbingBody : Component
{
    float time;

    protected override void OnPhysics() => Get<Body2D>()!.Velocity = new(0, 0.5f * MathF.Cos(time += Clock.PhysicsStep));
}

/// <summary>Moves the texture of a polyline along the line.</summary>
public sealed class ScrollingStroke : Component
{
    protected override void OnFrame() => Get<Polyline>()!.Shift += Clock.Delta / 2;
}

/// <summary>Camera without perspective that follows an object, and zooms in and out all the time.</summary>
public sealed class ZoomingCamera : Component
{
    const float Lag = 0.2f, Round = 9;

    public Transform follows = null!;
    public Vector2 halfHeights;

    float time;

    protected override void OnFrame()
    {
        var place = Transform.Position;
        Transform.Position = place with { X = float.Lerp(follows.Position.X, place.X, MathF.Exp(-Clock.Delta / Lag)) };
        time += Clock.Delta;
        Get<Camera>()!.HalfHeight = float.Lerp(halfHeights.X, halfHeights.Y, 0.5f + 0.5f * MathF.Sin(time * MathF.Tau / Round));
    }
}
