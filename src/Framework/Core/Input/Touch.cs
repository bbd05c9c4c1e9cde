namespace Vrex;

/// <summary>The mouse as a finger on the world: its held left button, unless that went down on a widget.</summary>
public sealed class Touch
{
    /// <summary>
    /// What a movement of the hand is multiplied by where a rate is meant. The frame's own time would make the same
    /// movement do less on a faster display.
    /// </summary>
    public const float UsualFrame = 1f / 60;

    public bool Began { get; private set; }
    public bool IsHeld { get; private set; }
    public bool Ended { get; private set; }

    /// <summary>In pixels from the window's lower left corner.</summary>
    public Vector2 Position { get; private set; }

    /// <summary>Its way in this frame, the one in which it ends included.</summary>
    public Vector2 Moved { get; private set; }

    /// <summary>Its owner calls this once in every frame.</summary>
    public void Update()
    {
        var pointer = InputState.Pointer;
        Began = InputState.WentDown(Key.MouseLeft) && Pointer.IsOverWorld;
        Moved = IsHeld && !InputState.WentDown(Key.MouseLeft) ? pointer - Position : Vector2.Zero;
        Ended = IsHeld && !InputState.IsPressed;
        IsHeld = InputState.WentDown(Key.MouseLeft) ? Began : IsHeld && !Ended;
        Position = pointer;
    }
}
