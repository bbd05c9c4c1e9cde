using System.Numerics;
using nkast.Aether.Physics2D.Dynamics;
using SolverBody = nkast.Aether.Physics2D.Dynamics.Body;

namespace Engine;

/// <summary>All flat bodies and colliders that are on, and the solver that moves them.</summary>
sealed class PhysicsSolver2D : IPhysicsSolver
{
    static PhysicsSolver2D? current;

    readonly List<Body2D> bodies = [];
    readonly List<Collider2D> colliders = [];
    readonly ContactFinder2D contacts;

    static PhysicsSolver2D() => Game.Resetting += () => current = null;

    PhysicsSolver2D()
    {
        contacts = new(ContactTracker);
        (World, Ground) = NewWorld();
        PhysicsLoop.Register(this);
    }

    internal static PhysicsSolver2D Current => current ??= new();

    internal World World { get; private set; }

    /// <summary>A fixed body without a shape, to which rails are fastened.</summary>
    internal SolverBody Ground { get; private set; }

    internal ContactTracker ContactTracker { get; } = new(tellsStays: true);

    internal SolverBody Add(Body2D body)
    {
        bodies.Add(body);
        return World.CreateBody(body.Interpolation.Now.AsVector2().ToSolver(), body.Interpolation.Now.Z, BodyType.Dynamic);
    }

    internal void Add(Collider2D collider) => colliders.Add(collider);

    internal void Remove(Body2D body)
    {
        bodies.Remove(body);
        World.Remove(body.Raw);
        StartOverIfEmpty();
    }

    internal void Remove(Collider2D collider)
    {
        colliders.Remove(collider);
        StartOverIfEmpty();
    }

    public void UndoInterpolation() => Interpolate(1);

    public void Interpolate(float share)
    {
        TakeChanges();
        foreach (var body in bodies) body.Interpolation.Interpolate(share);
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

    public void NotifyListeners() => ContactTracker.NotifyListeners();

    /// <summary>Of all bodies before any is placed, or a parent's move would count as the game's.</summary>
    void TakeChanges()
    {
        foreach (var body in bodies) body.Interpolation.ReadTransform();
        bodies.Sort(static (a, b) => (a.Interpolation.Depth, a.Order).CompareTo((b.Interpolation.Depth, b.Order)));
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
        world.ContactManager.PreSolve = GhostContactFilter.Filter;
        return (world, world.CreateBody());
    }
}
