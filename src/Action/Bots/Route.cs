namespace Vrex.BOTS;

/// <summary>The next corners of a bot's path. They are requested from the navigation again when they are used up or too old.</summary>
sealed class Route
{
    const float SecondsValid = 4, Lift = 0.1f, SamePlace = 0.01f;

    /// <summary>Least distance in metres at which a corner counts as passed, however slow the bot is.</summary>
    const float Near = 0.25f;

    /// <summary>Metres from its goal within which a bot that gets no nearer counts as arrived, since others are in its way.</summary>
    const float Crowded = 2;

    readonly Vector3[] corners = new Vector3[3];
    int count, index;
    double askedAt = double.NegativeInfinity;
    Vector3 start, goal;

    bool IsUsedUp => count > 0 && index >= count;

    /// <summary>Makes the next call request the path again.</summary>
    public void Invalidate() => askedAt = double.NegativeInfinity;

    /// <summary>Returns the point to head for on the way to a moving target. The path is requested anew each time.</summary>
    public Vector3 FirstTurn(IAI brain, Vector3 position, Vector3 point)
    {
        Invalidate();
        return ActionServices.Navigation?.GetWayNonAlloc(position, point, brain, corners) >= 2 ? corners[1] : point;
    }

    /// <summary>Returns the point to head for: a corner, or the goal itself on the last stretch or if no path is known.</summary>
    /// <param name="passing">Metres from a corner at which it counts as passed.</param>
    /// <returns>Null at the end of a path that leads no nearer to the goal.</returns>
    public Vector3? Next(IAI brain, Vector3 position, Vector3 point, float passing)
    {
        passing = Math.Max(passing, Near);
        PassCorners(position, passing);
        if (point != goal || IsUsedUp || Clock.Time >= askedAt + SecondsValid)
        {
            if (IsHeldOff(position, point)) return Arrive();
            Ask(brain, position, point);
            PassCorners(position, passing);
        }
        if (count <= 0) return point;
        if (!IsUsedUp) return IsGoal(corners[index]) ? point : corners[index];
        // A path that fills all corners may go on behind them.
        return count == corners.Length ? corners[^1] : Arrive();
    }

    static bool AreWithin(Vector3 one, Vector3 other, float distance) => AI.GetSqrMagniture(one - other) <= distance * distance;

    bool IsGoal(Vector3 corner) => AreWithin(corner, goal, SamePlace);

    bool IsHeldOff(Vector3 position, Vector3 point) =>
        point == goal && Clock.Time - askedAt is >= SecondsValid and < 2 * SecondsValid && AreWithin(position, start, Near) && AreWithin(position, goal, Crowded);

    Vector3? Arrive()
    {
        Invalidate();
        return null;
    }

    void Ask(IAI brain, Vector3 position, Vector3 point)
    {
        start = position;
        goal = point;
        askedAt = Clock.Time;
        index = 0;
        count = ActionServices.Navigation?.GetWayNonAlloc(position + Vector3.UnitY * Lift, point, brain, corners) ?? 0;
    }

    void PassCorners(Vector3 position, float passing)
    {
        while (index < count && !IsGoal(corners[index]) && AreWithin(corners[index], position, passing)) index++;
    }
}
