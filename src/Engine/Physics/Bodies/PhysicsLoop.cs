namespace Engine;

/// <summary>Moves all bodies of one kind, 3D or 2D.</summary>
interface IPhysicsSolver
{
    /// <summary>Puts interpolated objects back to their true positions. Called before the physics steps of a frame.</summary>
    void UndoInterpolation();

    /// <summary>Takes over what the game has changed, moves the bodies by <see cref="Clock.PhysicsStep"/> and updates their objects.</summary>
    void Step();

    /// <summary>Tells listeners of the step's contacts and triggers. Called after all solvers have stepped, so listeners may change anything.</summary>
    void NotifyListeners();

    /// <summary>Shows objects between their last two positions. Called after the physics steps of a frame.</summary>
    /// <param name="share">0 for the last position but one, 1 for the last.</param>
    void Interpolate(float share);
}

/// <summary>Runs the physics steps of each frame. A solver registers with its first body, so a game without bodies loads no physics library.</summary>
static class PhysicsLoop
{
    static readonly List<IPhysicsSolver> solvers = [];
    static double time;

    internal static void Register(IPhysicsSolver solver) => solvers.Add(solver);

    /// <summary>Runs as many physics steps as the game time requires, none or several in a frame.</summary>
    internal static void Run()
    {
        foreach (var solver in solvers) solver.UndoInterpolation();
        for (; time + Clock.PhysicsStep <= Clock.Time; time += Clock.PhysicsStep) Step();
        foreach (var solver in solvers) solver.Interpolate((float)(Clock.Time - time) / Clock.PhysicsStep);
    }

    static void Step()
    {
        UpdateLoop.RunPhysics();
        foreach (var solver in solvers) solver.Step();
        for (var i = 0; i < solvers.Count; i++) solvers[i].NotifyListeners();
        RoutineScheduler.ResumeAfterPhysics();
    }

    internal static void Reset()
    {
        solvers.Clear();
        time = 0;
    }
}
