namespace Vrex;

/// <summary>Tells the screens which dropped item is under the pointer, while they ask for it with <see cref="Message.ViewInteractiveUse"/>.</summary>
public class InteractiveItemDetector : SenderBehaviour, ISubscriber
{
    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.ViewInteractiveUse) Object.Active = parameters.Get<bool>(0);
    }

    protected override void OnFirstFrame()
    {
        AddSubscriber(ExtensionsBase.Instance(StaticType.UI));
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
        Object.Active = false;
    }

    protected override void OnFrame()
    {
        if (Camera.Main is not { } camera || !PhysicsWorld.Raycast(camera.RayThrough(InputState.Pointer), float.PositiveInfinity, out var hit, triggers: true)) return;
        if (hit.Collider.Get<IDroppedItem>() != null) Event(Message.ShowDropedItem, hit.Collider.Transform);
    }
}

/// <summary>Marks an object that the <see cref="InteractiveItemDetector"/> reports.</summary>
public interface IDroppedItem;
