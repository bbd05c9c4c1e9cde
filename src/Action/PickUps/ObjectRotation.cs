namespace Vrex;

/// <summary>Rotates its object until the object is picked up.</summary>
public class ObjectRotation : DescribedBehaviour, IPickUpSubscriber
{
    /// <summary>Degrees per second around the object's own axes.</summary>
    public Vector3 euler;

    public void SetAxis(Vector3 euler) => this.euler = euler;

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.PickedUp) Enabled = false;
    }

    protected override void OnFrame() => Transform.LocalRotation *= EulerAngles.ToRotation(euler * Clock.Delta);
}
