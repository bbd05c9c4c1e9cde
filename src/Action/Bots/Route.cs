namespace Vrex.BOTS;

/// <summary>The next few corners of a bot's way. It asks the navigation for more when they are used up or old.</summary>
sealed class Route
{
    const float SecondsValid = 4, Lift = 0.1f, SamePlace = 0.01f;

    /// <summary>However slow a bot is, a corner so near is passed.</summary>
    const float Near = 0.25f;

    /// <summary>Who gets no step further so near his goal is kept from it by others who want to stand there too.</summary>
    const float Crowded = 2;

    readonly Vector3[] corners = new Vector3[3];
    int count, index;
    double askedAt = double.NegativeInfinity;
    Vector3 start, goal;

    bool IsUsedUp => count > 0 && index >= count;

    public void Invalidate() => askedAt = double.NegativeInfinity;

    /// <summary>Where to head for a point that moves, so that no way is worth keeping.</summary>
    public Vector3 FirstTurn(IAI brain, Vector3 position, Vector3 point)
    {
        Invalidate();
        return ActionServices.Navigation?.GetWayNonAlloc(position, point, brain, corners) >= 2 ? corners[1] : point;
    }

    /// <summary>Where to head: a corner, or the point itself on the last stretch and where no way is known.</summary>
    /// <param name="passing">How near a corner counts as passed.</param>
    /// <returns>Nothing at the end of a way that leads no nearer.</returns>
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
        // A way that fills all corners may go on behind them.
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
