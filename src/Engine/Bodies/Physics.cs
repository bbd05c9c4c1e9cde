namespace Engine;

/// <summary>What moves one kind of bodies, those in space or the flat ones.</summary>
interface ISolver
{
    /// <summary>Before the steps of a frame: smooth bodies go back to their true places.</summary>
    void Unsmooth();

    /// <summary>Takes what the game has changed, moves the bodies by <see cref="Clock.PhysicsStep"/> and puts their objects there.</summary>
    void Step();

    /// <summary>Tells of the step's contacts and triggers. No game code runs inside a solver, so handlers may change anything.</summary>
    void Tell();

    /// <summary>After the steps of a frame: smooth bodies are shown that share of the way from their last place but one to their last.</summary>
    void Smooth(float share);
}

/// <summary>The physics steps of a frame. A solver joins with its first body, so a game without bodies loads none.</summary>
static class Physics
{
    static readonly List<ISolver> solvers = [];
    static double time;

    internal static void Join(ISolver solver) => solvers.Add(solver);

    internal static void Run()
    {
        foreach (var solver in solvers) solver.Unsmooth();
        for (; time + Clock.PhysicsStep <= Clock.Time; time += Clock.PhysicsStep) Step();
        foreach (var solver in solvers) solver.Smooth((float)(Clock.Time - time) / Clock.PhysicsStep);
    }

    static void Step()
    {
        Steps.Physics();
        foreach (var solver in solvers) solver.Step();
        for (var i = 0; i < solvers.Count; i++) solvers[i].Tell();
        Routines.ResumeAfterPhysics();
    }

    internal static void Reset()
    {
        solvers.Clear();
        time = 0;
    }
}
