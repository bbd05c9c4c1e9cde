namespace Vrex;

/// <summary>
/// Joystick operated by dragging. Its centre is where the drag began. The centre follows when the pointer moves further away, so
/// that changing direction never takes a long movement.
/// </summary>
public sealed class VirtualJoystick
{
    /// <summary>Distances from the centre in pixels: the dead zone, in which the joystick does not react, and the distance at which it is fully deflected.</summary>
    public const float DeadZone = 8, Radius = 60;

    readonly Touch touch = new();

    /// <summary>Position of the centre in the window, in pixels.</summary>
    public Vector2 Centre { get; private set; }

    /// <summary>Direction and strength. The length is 0 to 1.</summary>
    public Vector2 Deflection { get; private set; }

    /// <summary>Reads the mouse. Must be called once per frame.</summary>
    public void Update()
    {
        touch.Update();
        if (touch.Began) Centre = touch.Position;
        var pull = touch.IsHeld ? touch.Position - Centre : Vector2.Zero;
        if (pull.Length() > Radius)
        {
            pull = Vector2.Normalize(pull) * Radius;
            Centre = touch.Position - pull;
        }
        Deflection = pull.Length() > DeadZone ? pull / Radius : Vector2.Zero;
    }
}
