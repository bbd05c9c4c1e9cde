namespace Vrex;

/// <summary>
/// Remembers the direction that the player chooses while the ball is still rolling, for the next roll. It stays valid
/// while the finger moves or the key is held, and 0.3 seconds longer, since quick players ask just before the ball
/// stops.
/// </summary>
sealed class BufferedDirection
{
    const float Grace = 0.3f;

    /// <summary>Shortest swipe that counts during a roll, as a share of the window's height.</summary>
    const float LeastSwipe = 0.02f;

    /// <summary>The directions. Input actions have the same names.</summary>
    static readonly string[] all = [Directions.Up, Directions.Down, Directions.Left, Directions.Right];

    Vector2 swiped;
    string? wanted;
    double lastAsked;

    /// <summary>Whether a direction was chosen and is still valid.</summary>
    public bool HasDirection => wanted != null && Clock.Time - lastAsked <= Grace;

    /// <summary>Reads swipes and keys. Called in every frame.</summary>
    /// <param name="isRolling">Whether the ball is rolling. If not, it follows the finger directly, and earlier movements of the finger are forgotten.</param>
    public void Update(Touch touch, bool isRolling)
    {
        swiped = touch.Began || !isRolling ? Vector2.Zero : swiped + touch.Moved;
        if (touch.Moved != Vector2.Zero && swiped.Length() > LeastSwipe * Display.Size.Y) Ask(Directions.Of(swiped)!);
        foreach (var direction in all)
            if (InputActions.WentDown(direction) || (direction == wanted && InputActions.IsDown(direction))) Ask(direction);
    }

    /// <summary>Returns the chosen direction and forgets it; null if there is none.</summary>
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
