namespace Vrex.BOTS;

/// <summary>Takes a fighter to a place: along the level's ways, round crates and others, and out of any corner that holds it.</summary>
sealed class BotMovement(CombatAI combatAI)
{
    const float KneeHeight = 0.5f;

    /// <summary>Who gets no farther than so many metres in so many seconds is stuck.</summary>
    const float Progress = 0.5f, Patience = 1.2f;

    /// <summary>Degrees that count as progress too for a vehicle, which may have to stand to turn.</summary>
    const float Turning = 15;

    /// <summary>Degrees by which it tries to go beside what is in its way, the least first.</summary>
    static readonly float[] swerves = [0, 35, -35, 70, -70, 105, -105];
    static readonly object[] jump = [ButtonKey.Jump, ButtonMode.Down];

    readonly Route route = new();
    readonly MovementProfile movementProfile = combatAI.IsVehicle ? new(ArrivalDistance: 2.5f, ProbeDistance: 4, HalfWidth: 1.1f, EscapeSeconds: new(1.5f, 2.5f)) : new(0.6f, 1.3f, 0.35f, new(0.4f, 0.9f));
    readonly LayerMask obstacles = LayerMask.Of("Default", "Wall") | UnitLayers.Living;
    Vector3 checkedPlace, checkedNose, escape;
    double checkAt, escapeUntil;
    float side = 1;
    bool isMoving;

    /// <param name="ArrivalDistance">How near a place counts as reached.</param>
    /// <param name="ProbeDistance">How far ahead it feels for obstacles.</param>
    /// <param name="EscapeSeconds">Seconds for which it goes elsewhere when it is stuck.</param>
    readonly record struct MovementProfile(float ArrivalDistance, float ProbeDistance, float HalfWidth, FloatRange EscapeSeconds);

    Vector3 Place => combatAI.Transform.Position;

    /// <returns>Whether it is there, or as near as it gets.</returns>
    public bool GoTo(Vector3 goal)
    {
        var next = PlanarMath.Distance(Place, goal) <= movementProfile.ArrivalDistance ? null : route.Next(combatAI, Place, goal, movementProfile.ArrivalDistance);
        if (next is { } corner) MoveTowards(corner - Place, PlanarMath.Distance(Place, goal));
        else Stop();
        return next == null;
    }

    /// <param name="distance">Nothing farther off is in the way.</param>
    public void MoveTowards(Vector3 way, float distance = float.PositiveInfinity)
    {
        var wanted = PlanarMath.Direction(way);
        WatchProgress(wanted);
        var direction = Clock.Time < escapeUntil ? escape : Swerve(wanted, Math.Min(movementProfile.ProbeDistance, distance));
        combatAI.Controller?.SetAxis(direction.X, direction.Z);
    }

    public void Stop()
    {
        isMoving = false;
        combatAI.Controller?.SetAxis(0, 0);
    }

    /// <summary>It keeps to the side that it took last, or it would dither before what is wide.</summary>
    Vector3 Swerve(Vector3 wanted, float length)
    {
        foreach (var swerve in swerves)
        {
            var direction = PlanarMath.Rotate(wanted, swerve * side);
            if (!IsOpen(direction, length)) continue;
            if (swerve < 0) side = -side;
            return direction;
        }
        return wanted;
    }

    bool IsOpen(Vector3 direction, float length)
    {
        var knee = Place + Vector3.UnitY * KneeHeight;
        var shoulder = PlanarMath.Rotate(direction, 90) * movementProfile.HalfWidth;
        return IsOpen(new Ray(knee, direction), length) && IsOpen(new Ray(knee + shoulder, direction), length) && IsOpen(new Ray(knee - shoulder, direction), length);
    }

    bool IsOpen(Ray feeler, float length) => !PhysicsWorld.Raycast(feeler, length, out var hit, obstacles) || hit.Collider.Transform.IsBelow(combatAI.Transform);

    void WatchProgress(Vector3 wanted)
    {
        if (isMoving && Clock.Time < checkAt) return;
        var hasTurned = combatAI.IsVehicle && Math.Abs(PlanarMath.AngleBetween(checkedNose, combatAI.Transform.Forward)) > Turning;
        if (isMoving && !hasTurned && PlanarMath.Distance(Place, checkedPlace) < Progress) BreakFree(wanted);
        isMoving = true;
        checkedPlace = Place;
        checkedNose = combatAI.Transform.Forward;
        checkAt = Math.Max(Clock.Time + Patience, escapeUntil);
    }

    void BreakFree(Vector3 wanted)
    {
        escape = Swerve(PlanarMath.Rotate(-wanted, ExtensionMethods.GetRandomF(90, bothSignes: true)), movementProfile.ProbeDistance);
        escapeUntil = movementProfile.EscapeSeconds.RandomTimeFromNow();
        route.Invalidate();
        if (!combatAI.IsVehicle) combatAI.Controller?.Reaction(Message.Button, jump);
    }
}
