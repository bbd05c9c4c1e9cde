namespace Vrex;

/// <summary>
/// The way that the keys ask for. As a finger that moves on, a key counts for as long as it is held; and for a moment
/// longer, since a quick player strikes the next one just before the ball has stopped.
/// </summary>
sealed class ArrowKeys
{
    const float Grace = 0.3f;

    /// <summary>The controls bear the names of the directions.</summary>
    static readonly string[] All = [Directions.Up, Directions.Down, Directions.Left, Directions.Right];

    string? wanted;
    double lastHeld;

    public void Update()
    {
        foreach (var direction in All)
            if (Controls.WentDown(direction) || (direction == wanted && Controls.IsDown(direction))) (wanted, lastHeld) = (direction, Clock.Time);
    }

    /// <summary>Each stroke is given out once.</summary>
    public string? Take()
    {
        var direction = Clock.Time - lastHeld <= Grace ? wanted : null;
        wanted = null;
        return direction;
    }
}
