namespace Vrex;

/// <summary>Laser beam along its object's z axis, up to the first obstacle. Shown while the trigger is held.</summary>
public class Beam : ObjectActivator
{
    const float Longest = 50;

    public Polyline? line;

    /// <summary>Layers that stop the beam.</summary>
    public LayerMask mask;

    /// <summary>Child object that is moved to the end of the beam.</summary>
    public Transform? impact;

    /// <summary>Speed at which the texture moves along the beam, in texture lengths per second.</summary>
    public float speed = 6;

    /// <summary>End of the beam in local space. Its z is updated in every frame.</summary>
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
