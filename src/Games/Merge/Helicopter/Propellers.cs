namespace Vrex;

/// <summary>Turns the propellers of a helicopter seen from the side.</summary>
public class Propellers : Component
{
    /// <summary>Turns per second.</summary>
    public float speed = 4;

    /// <summary>Main rotor and tail rotor.</summary>
    public Transform rotor = null!, tail = null!;

    protected override void OnFrame() => Turn(Clock.Time * speed % 1 * Math.Tau);
    protected override void OnDisabled() => Turn(0);

    void Turn(double angle)
    {
        rotor.LocalScale = new((float)Math.Cos(angle), 1, 1);
        tail.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, (float)angle);
    }
}
