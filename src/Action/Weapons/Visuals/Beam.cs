namespace Vrex;

/// <summary>A ray of light along its object's z, up to the first thing in its way, while the trigger is held.</summary>
public class Beam : ObjectActivator
{
    const float Longest = 50;

    public Polyline? line;

    /// <summary>What stops it.</summary>
    public LayerMask mask;

    /// <summary>A child that is put at its end.</summary>
    public Transform? impact;

    /// <summary>Lengths of its picture a second.</summary>
    public float speed = 6;

    /// <summary>Its end, of which z is worked out.</summary>
    public Vector3 position;

    protected override void OnFrame()
    {
        position.Z = LineOfFire.Cast(new(Transform.Position, Transform.Forward), Longest, mask, weaponBehavior?.Holder?.Transform, out var hit) ? hit.Distance : Longest;
        impact?.LocalPosition = position;
        if (line is not { Points: [_, _, ..] }) return;
        line.Shift += speed * Clock.Delta;
        line.Points[1] = position;
    }
}
