namespace Engine;

/// <summary>What moves one kind of bodies, those in space or the flat ones.</summary>
interface IPhysicsSolver
{
    /// <summary>Before the steps of a frame: smooth bodies go back to their true places.</summary>
    void UndoInterpolation();

    /// <summary>Takes what the game has changed, moves the bodies by <see cref="Clock.PhysicsStep"/> and puts their objects there.</summary>
    void Step();

    /// <summary>Tells of the step's contacts and triggers. No game code runs inside a solver, so handlers may change anything.</summary>
    void NotifyListeners();

    /// <summary>After the steps of a frame: smooth bodies are shown that share of the way from their last place but one to their last.</summary>
    void Interpolate(float share);
}

/// <summary>The physics steps of a frame. A solver joins with its first body, so a game without bodies loads none.</summary>
static class PhysicsLoop
{
    static readonly List<IPhysicsSolver> solvers = [];
    static double time;

    internal static void Register(IPhysicsSolver solver) => solvers.Add(solver);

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
