using System.Numerics;
using nkast.Aether.Physics2D.Dynamics;
using SolverBody = nkast.Aether.Physics2D.Dynamics.Body;

namespace Engine;

/// <summary>All flat bodies and colliders that are on, and the solver that moves them.</summary>
sealed class FlatSpace : ISolver
{
    static FlatSpace? current;

    readonly List<FlatBody> bodies = [];
    readonly List<FlatCollider> colliders = [];
    readonly FlatContacts contacts;

    static FlatSpace() => Game.Resetting += () => current = null;

    FlatSpace()
    {
        contacts = new(Meetings);
        (World, Ground) = NewWorld();
        Physics.Join(this);
    }

    internal static FlatSpace Current => current ??= new();

    internal World World { get; private set; }

    /// <summary>A fixed body without a shape, to which rails are fastened.</summary>
    internal SolverBody Ground { get; private set; }

    internal Meetings Meetings { get; } = new(tellsStays: true);

    internal SolverBody Add(FlatBody body)
    {
        bodies.Add(body);
        return World.CreateBody(body.Pose.True.AsVector2().ToSolver(), body.Pose.True.Z, BodyType.Dynamic);
    }

    internal void Add(FlatCollider collider) => colliders.Add(collider);

    internal void Remove(FlatBody body)
    {
        bodies.Remove(body);
        World.Remove(body.Solved);
        StartOverIfEmpty();
    }

    internal void Remove(FlatCollider collider)
    {
        colliders.Remove(collider);
        StartOverIfEmpty();
    }

    public void Unsmooth() => Smooth(1);

    public void Smooth(float share)
    {
        TakeChanges();
        foreach (var body in bodies) body.Pose.Show(share);
    }

    public void Step()
    {
        TakeChanges();
        foreach (var collider in colliders) collider.BeforeStep();
        foreach (var body in bodies) body.BeforeStep();
        // What is new, moved or switched would otherwise get its contacts a step late.
        World.ContactManager.BroadPhase.UpdatePairs(World.ContactManager.OnBroadphaseCollision);
        World.Step(Clock.PhysicsStep);
        foreach (var body in bodies) body.AfterStep();

        foreach (var body in bodies) contacts.FindTouching(body);
        foreach (var collider in colliders)
            if (collider.Trigger) contacts.FindInside(collider);
    }

    public void Tell() => Meetings.Tell();

    /// <summary>Of all bodies before any is placed, or a parent's move would count as the game's.</summary>
    void TakeChanges()
    {
        foreach (var body in bodies) body.Pose.TakeChanges();
        bodies.Sort(static (a, b) => (a.Pose.Depth, a.Order).CompareTo((b.Pose.Depth, b.Order)));
    }

    /// <summary>The solver's order hangs on all that it has ever held. With a new one a scene runs as it did the last time.</summary>
    void StartOverIfEmpty()
    {
        if (bodies.Count == 0 && colliders.Count == 0) (World, Ground) = NewWorld();
    }

    /// <summary>Without gravity, since each body has its own.</summary>
    static (World, SolverBody) NewWorld()
    {
        var world = new World(gravity: default);
        world.ContactManager.PreSolve = FlatSeams.Pass;
        return (world, world.CreateBody());
    }
}
