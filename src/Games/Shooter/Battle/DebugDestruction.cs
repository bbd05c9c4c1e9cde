namespace Vrex;

/// <summary>Developer tool for destruction. A left click destroys what is under the pointer, a right click repairs all props.</summary>
public class DebugDestruction : Component
{
    const float Reach = 100;

    /// <summary>Force and radius in metres of the explosion that a click causes.</summary>
    public float force = 300, radius = 2;

    protected override void OnFrame()
    {
        if (InputState.WentDown(Key.MouseRight)) ExtensionsBase.Reaction(StaticType.CrashableContainer, Message.ToHangar);
        if (InputState.WentDown(Key.MouseLeft) && Camera.Main is { } eye && PhysicsWorld.Raycast(eye.RayThrough(InputState.Pointer), Reach, out var hit)) Break(hit);
    }

    void Break(Hit hit)
    {
        if (hit.Collider.Object.GetAbove<ICrashable>() is { } prop) ActionServices.CrashableContainer?.DestroyRequest(prop.Id);
        else if (hit.Collider.Object.GetAbove<IFractured>() is { } pieces)
            (ExtensionsBase.Instance(StaticType.FracturedContainer) as IFracturedContainer)?.ExplosionRequest(pieces.Id, hit.Point, force, radius);
    }
}
