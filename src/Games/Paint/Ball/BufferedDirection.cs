namespace Vrex;

/// <summary>
/// The way for which the player asks while the ball still rolls. As a finger that moves on, a key counts for as long as it
/// is held; and both for a moment longer, since a quick player asks for the next roll just before the ball has stopped.
/// </summary>
sealed class BufferedDirection
{
    const float Grace = 0.3f;

    /// <summary>The share of the window's height from which a movement during a roll is meant.</summary>
    const float LeastSwipe = 0.02f;

    /// <summary>The controls bear the names of the directions.</summary>
    static readonly string[] all = [Directions.Up, Directions.Down, Directions.Left, Directions.Right];

    Vector2 swiped;
    string? wanted;
    double lastAsked;

    public bool HasDirection => wanted != null && Clock.Time - lastAsked <= Grace;

    /// <param name="isRolling">A ball at rest follows the finger at once, and what that did then is over.</param>
    public void Update(Touch touch, bool isRolling)
    {
        swiped = touch.Began || !isRolling ? Vector2.Zero : swiped + touch.Moved;
        if (touch.Moved != Vector2.Zero && swiped.Length() > LeastSwipe * Display.Size.Y) Ask(Directions.Of(swiped)!);
        foreach (var direction in all)
            if (InputActions.WentDown(direction) || (direction == wanted && InputActions.IsDown(direction))) Ask(direction);
    }

    /// <summary>Each is given out once.</summary>
    public string? Take()
    {
        var direction = HasDirection ? wanted : null;
        wanted = null;
        return direction;
    }

    void Ask(string direction)
    {
        wanted = direction;
        lastAsked = Clock.Time;
    }
}
