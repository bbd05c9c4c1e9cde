namespace Vrex.BOTS;

/// <summary>Takes a fighter to a place: along the level's ways, round crates and others, and out of any corner that holds it.</summary>
sealed class Legs(Fighter fighter)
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
    readonly Gait gait = fighter.Drives ? new(Arrival: 2.5f, Feeler: 4, HalfWidth: 1.1f, Escape: new(1.5f, 2.5f)) : new(0.6f, 1.3f, 0.35f, new(0.4f, 0.9f));
    readonly LayerSet obstacles = LayerSet.Of("Default", "Wall") | UnitLayers.Living;
    Vector3 checkedPlace, checkedNose, escape;
    double checkAt, escapeUntil;
    float side = 1;
    bool isMoving;

    /// <param name="Arrival">How near a place counts as reached.</param>
    /// <param name="Feeler">How far ahead it feels for obstacles.</param>
    /// <param name="Escape">Seconds for which it goes elsewhere when it is stuck.</param>
    readonly record struct Gait(float Arrival, float Feeler, float HalfWidth, Between Escape);

    Vector3 Place => fighter.Transform.Position;

    /// <returns>Whether it is there, or as near as it gets.</returns>
    public bool GoTo(Vector3 goal)
    {
        var next = Flat.Distance(Place, goal) <= gait.Arrival ? null : route.Next(fighter, Place, goal, gait.Arrival);
        if (next is { } corner) Head(corner - Place, Flat.Distance(Place, goal));
        else Stand();
        return next == null;
    }

    /// <param name="distance">Nothing farther off is in the way.</param>
    public void Head(Vector3 way, float distance = float.PositiveInfinity)
    {
        var wanted = Flat.Direction(way);
        WatchProgress(wanted);
        var direction = Clock.Time < escapeUntil ? escape : Swerve(wanted, Math.Min(gait.Feeler, distance));
        fighter.Controller?.SetAxis(direction.X, direction.Z);
    }

    public void Stand()
    {
        isMoving = false;
        fighter.Controller?.SetAxis(0, 0);
    }

    /// <summary>It keeps to the side that it took last, or it would dither before what is wide.</summary>
    Vector3 Swerve(Vector3 wanted, float length)
    {
        foreach (var swerve in swerves)
        {
            var direction = Flat.Turned(wanted, swerve * side);
            if (!IsOpen(direction, length)) continue;
            if (swerve < 0) side = -side;
            return direction;
        }
        return wanted;
    }

    bool IsOpen(Vector3 direction, float length)
    {
        var knee = Place + Vector3.UnitY * KneeHeight;
        var shoulder = Flat.Turned(direction, 90) * gait.HalfWidth;
        return IsOpen(new Ray(knee, direction), length) && IsOpen(new Ray(knee + shoulder, direction), length) && IsOpen(new Ray(knee - shoulder, direction), length);
    }

    bool IsOpen(Ray feeler, float length) => !Space.Ray(feeler, length, out var hit, obstacles) || hit.Collider.Transform.IsBelow(fighter.Transform);

    void WatchProgress(Vector3 wanted)
    {
        if (isMoving && Clock.Time < checkAt) return;
        var hasTurned = fighter.Drives && Math.Abs(Flat.AngleBetween(checkedNose, fighter.Transform.Forward)) > Turning;
        if (isMoving && !hasTurned && Flat.Distance(Place, checkedPlace) < Progress) BreakFree(wanted);
        isMoving = true;
        checkedPlace = Place;
        checkedNose = fighter.Transform.Forward;
        checkAt = Math.Max(Clock.Time + Patience, escapeUntil);
    }

    void BreakFree(Vector3 wanted)
    {
        escape = Swerve(Flat.Turned(-wanted, ExtensionMethods.GetRandomF(90, bothSignes: true)), gait.Feeler);
        escapeUntil = gait.Escape.FromNow();
        route.Forget();
        if (!fighter.Drives) fighter.Controller?.Reaction(Message.Button, jump);
    }
}
