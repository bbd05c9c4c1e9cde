namespace Vrex;

/// <summary>Lets its object spin among the flat bodies, until something stops it.</summary>
public class Rotator : Component
{
    /// <summary>Degrees a second, with the clock.</summary>
    public float RotationSpeed { get; set; }

    protected override void OnFirstFrame()
    {
        var body = Object.GetOrAdd<Body2D>();
        body.GravityScale = 0;
        body.SpinDrag = 0;
        body.AngularVelocity = -RotationSpeed;
    }
}
