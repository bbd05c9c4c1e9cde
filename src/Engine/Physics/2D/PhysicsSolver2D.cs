using System.Numerics;
using nkast.Aether.Physics2D.Dynamics;
using SolverBody = nkast.Aether.Physics2D.Dynamics.Body;

namespace Engine;

/// <summary>Holds all 2D bodies and colliders that are on, and moves them with the physics library.</summary>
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

    /// <summary>Fixed body without a shape. Bodies that may only move up and down are attached to it.</summary>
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
        // Otherwise new, moved or changed colliders would get their contacts a step late.
        World.ContactManager.BroadPhase.UpdatePairs(World.ContactManager.OnBroadphaseCollision);
        World.Step(Clock.PhysicsStep);
        foreach (var body in bodies) body.AfterStep();

        foreach (var body in bodies) contacts.FindTouching(body);
        foreach (var collider in colliders)
            if (collider.Trigger) contacts.FindInside(collider);
    }

    public void NotifyListeners() => ContactTracker.NotifyListeners();

    /// <summary>
    /// Takes over the game's changes of all bodies. All are read before any is placed, or a parent's move by physics
    /// would count as the game's move of its children.
    /// </summary>
    void TakeChanges()
    {
        foreach (var body in bodies) body.Interpolation.ReadTransform();
        bodies.Sort(static (a, b) => (a.Interpolation.Depth, a.UpdateOrder).CompareTo((b.Interpolation.Depth, b.UpdateOrder)));
    }

    /// <summary>
    /// Makes a new world when nothing is left. The library's order of solving depends on everything its world has ever
    /// held, so a scene would otherwise run differently the second time.
    /// </summary>
    void StartOverIfEmpty()
    {
        if (bodies.Count == 0 && colliders.Count == 0) (World, Ground) = NewWorld();
    }

    /// <summary>Returns a world without gravity, since each body applies its own, and its <see cref="Ground"/>.</summary>
    static (World, SolverBody) NewWorld()
    {
        var world = new World(gravity: default);
        world.ContactManager.PreSolve = GhostContactFilter.Filter;
        return (world, world.CreateBody());
    }
}
