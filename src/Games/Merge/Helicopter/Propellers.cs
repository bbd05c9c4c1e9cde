namespace Vrex;

/// <summary>Turns the propellers of a helicopter, seen from its side, for as long as its object is shown.</summary>
public class Propellers : Component
{
    /// <summary>Turns a second.</summary>
    public float speed = 4;

    /// <summary>The large one above, and the small one at the tail.</summary>
    public Transform rotor = null!, tail = null!;

    protected override void OnFrame() => Turn(Clock.Time * speed * Math.Tau);
    protected override void OnDisabled() => Turn(0);

    void Turn(double angle)
    {
        rotor.LocalScale = new((float)Math.Cos(angle), 1, 1);
        tail.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, (float)angle);
    }
}
