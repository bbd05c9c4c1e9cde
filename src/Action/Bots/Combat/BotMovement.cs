namespace Vrex.BOTS;

/// <summary>Moves a fighting bot to a place: along the level's paths, around obstacles, and out of corners in which it is stuck.</summary>
sealed class BotMovement(CombatAI combatAI)
{
    const float KneeHeight = 0.5f;

    /// <summary>A bot that moves less than <c>Progress</c> metres in <c>Patience</c> seconds is stuck.</summary>
    const float Progress = 0.5f, Patience = 1.2f;

    /// <summary>Degrees of turning that count as progress for a vehicle, which may have to stand still to turn.</summary>
    const float Turning = 15;

    /// <summary>Degrees by which the bot tries to pass an obstacle, the smallest first.</summary>
    static readonly float[] swerves = [0, 35, -35, 70, -70, 105, -105];
    static readonly object[] jump = [ButtonKey.Jump, ButtonMode.Down];

    readonly Route route = new();
    readonly MovementProfile movementProfile = combatAI.IsVehicle ? new(ArrivalDistance: 2.5f, ProbeDistance: 4, HalfWidth: 1.1f, EscapeSeconds: new(1.5f, 2.5f)) : new(0.6f, 1.3f, 0.35f, new(0.4f, 0.9f));
    readonly LayerMask obstacles = LayerMask.Of("Default", "Wall") | UnitLayers.Living;
    Vector3 checkedPlace, checkedNose, escape;
    double checkAt, escapeUntil;
    float side = 1;
    bool isMoving;

    /// <summary>Sizes and times that differ between soldiers and vehicles.</summary>
    /// <param name="ArrivalDistance">Metres from a place at which it counts as reached.</param>
    /// <param name="ProbeDistance">Metres ahead in which the bot looks for obstacles.</param>
    /// <param name="EscapeSeconds">Seconds for which a stuck bot moves elsewhere.</param>
    readonly record struct MovementProfile(float ArrivalDistance, float ProbeDistance, float HalfWidth, FloatRange EscapeSeconds);

    Vector3 Place => combatAI.Transform.Position;

    /// <summary>Moves towards a place.</summary>
    /// <returns>Whether the bot has arrived, or can't get any nearer.</returns>
    public bool GoTo(Vector3 goal)
    {
        var next = PlanarMath.Distance(Place, goal) <= movementProfile.ArrivalDistance ? null : route.Next(combatAI, Place, goal, movementProfile.ArrivalDistance);
        if (next is { } corner) MoveTowards(corner - Place, PlanarMath.Distance(Place, goal));
        else Stop();
        return next == null;
    }

    /// <summary>Moves in a direction, around obstacles.</summary>
    /// <param name="distance">Metres to the goal. Obstacles behind the goal are ignored.</param>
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

    /// <summary>
    /// Returns the free direction nearest to the wanted one. The bot stays on the side that it took last, so that it
    /// doesn't waver in front of a wide obstacle.
    /// </summary>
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
