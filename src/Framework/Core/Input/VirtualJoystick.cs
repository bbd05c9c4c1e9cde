namespace Vrex;

/// <summary>A drag as a stick. Its centre is where the drag began, and is pulled along, so that turning round never takes a long way back.</summary>
public sealed class VirtualJoystick
{
    /// <summary>Pixels from the centre within which nothing happens, and at which it is fully deflected.</summary>
    public const float DeadZone = 8, Radius = 60;

    readonly Touch touch = new();

    public Vector2 Centre { get; private set; }

    /// <summary>No longer than 1.</summary>
    public Vector2 Deflection { get; private set; }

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
