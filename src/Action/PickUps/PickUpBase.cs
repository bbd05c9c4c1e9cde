namespace Vrex;

/// <summary>Item that a unit collects by touching its trigger. It either lies in the level or is carried.</summary>
public class PickUpBase : SenderBehaviour, IPickUpItem, ITriggerListener
{
    /// <summary>Collider that is switched off once the item is collected. By default the one on its own object.</summary>
    public Collider? collider;

    /// <summary>Whether the item can't be touched again once it is collected.</summary>
    public bool disableColliderAfterInteract = true;

    /// <summary>Whether the item is hidden once it is collected.</summary>
    public bool SetActiveAfterInteract { get; set; }

    public override string Description
    {
        get => $"[WeaponPickUp] {Object.Name}";
        set => Object.Name = value;
    }

    public virtual bool Interact(IUnitController unit) => unit.Transform.Object.GetBelow<Collider>() is { } other && Interact(other, force: true);

    /// <summary>Gives the item to the unit to which a collider belongs. Returns whether the unit took it.</summary>
    /// <param name="force">Whether the unit makes room for the item if it has none.</param>
    public virtual bool Interact(Collider other, bool force) => true;

    /// <summary>Called when a unit touches the item.</summary>
    /// <returns>Whether the unit took the item.</returns>
    public virtual bool Interact(Collider other) => true;

    public void PickUp() => Enable(false);
    public void Drop() => Enable(true);

    /// <summary>Makes the item lie in the level, with physics, or be carried.</summary>
    public virtual void Enable(bool lying)
    {
        Log.Info($"[{Object.Name.Color("green")}] enable Pick Up: [{$"{lying}".Color("white")}]", this);
        Get<Body>()?.Kind = lying ? BodyKind.Dynamic : BodyKind.Kinematic;
        foreach (var part in Object.GetAllBelow<Collider>(evenInactive: true)) part.Enabled = lying;
        Object.Active = true;
        foreach (var interactive in Object.Components.OfType<IInteractiveBehaviour>()) interactive.Interactable = lying;
    }

    public virtual void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.ItemDropped) Drop();
    }

    public void OnEntered(AnyCollider mine, AnyCollider other)
    {
        if (mine is not Collider { Trigger: true } || other is not Collider toucher || !Interact(toucher)) return;
        Event(Message.PickedUp);
        Event(Message.EffectRequest, EffectTarget.PickUp);
        if (disableColliderAfterInteract) (collider ??= Get<Collider>())?.Enabled = false;
        if (SetActiveAfterInteract) Object.Active = false;
    }

    protected override void OnFirstFrame()
    {
        foreach (var subscriber in Object.GetAllBelow<IPickUpSubscriber>()) AddSubscriber(subscriber);
        foreach (var sender in Object.GetAllBelow<IPickUpSender>()) sender.AddSubscriber(this);
        this.AddSubscriberFromChildren<ISoundSettings>(this);
        this.AddSubscriberFromChildren<IEffectSettings>(this);
    }
}

/// <summary>Item that lies in the level until a unit takes it.</summary>
public interface IPickUpItem : ISender, ISubscriber
{
    /// <summary>Makes the item a carried one: without collisions, and not usable by others.</summary>
    void PickUp();

    /// <summary>Makes the item lie in the level, where units can take it.</summary>
    void Drop();

    /// <summary>Gives the item to a unit. Returns whether the unit took it.</summary>
    bool Interact(IUnitController unit);
}

/// <summary>Marks a component on or below a pick-up item that receives the messages of the item.</summary>
public interface IPickUpSubscriber : ISubscriber;

/// <summary>Marks a component on or below a pick-up item that sends messages to the item.</summary>
public interface IPickUpSender : ISender;
