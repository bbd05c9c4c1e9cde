namespace Vrex;

/// <summary>Treats the left mouse button as a finger touching the world. Presses on UI elements are ignored.</summary>
public sealed class Touch
{
    /// <summary>
    /// Fixed frame time in seconds for converting a pointer movement to a speed. With the real frame time, the same movement
    /// would have less effect on faster displays.
    /// </summary>
    public const float UsualFrame = 1f / 60;

    public bool Began { get; private set; }
    public bool IsHeld { get; private set; }

    /// <summary>Whether the player has ended the touch in this frame.</summary>
    public bool Ended { get; private set; }

    /// <summary>Position in pixels from the lower left corner of the window.</summary>
    public Vector2 Position { get; private set; }

    /// <summary>Movement in this frame, in pixels. Includes the frame in which the touch ends.</summary>
    public Vector2 Moved { get; private set; }

    /// <summary>Reads the mouse. Must be called once per frame.</summary>
    public void Update()
    {
        var pointer = InputState.Pointer;
        Began = InputState.WentDown(Key.MouseLeft) && Pointer.IsOverWorld;
        Moved = IsHeld && !InputState.WentDown(Key.MouseLeft) ? pointer - Position : Vector2.Zero;
        Ended = IsHeld && InputState.WentUp(Key.MouseLeft);
        IsHeld = InputState.WentDown(Key.MouseLeft) ? Began : IsHeld && InputState.IsPressed;
        Position = pointer;
    }
}
