namespace Vrex;

/// <summary>Makes its object spin as a 2D physics body, until a collision stops it.</summary>
public class Rotator : Component
{
    /// <summary>Rotation speed in degrees per second, clockwise.</summary>
    public float RotationSpeed { get; set; }

    protected override void OnFirstFrame()
    {
        var body = Object.GetOrAdd<Body2D>();
        body.GravityScale = 0;
        body.AngularDrag = 0;
        body.AngularVelocity = -RotationSpeed;
    }
}
