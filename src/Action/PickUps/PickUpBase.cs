namespace Vrex;

/// <summary>Something that a unit collects by touching its trigger. It lies in the world, or it is carried.</summary>
public class PickUpBase : SenderBehaviour, IPickUpItem, ITriggerListener
{
    /// <summary>The one on its own object, unless told.</summary>
    public Collider? collider;
    public bool disableColliderAfterInteract = true;

    /// <summary>Whether it is hidden once it has been collected.</summary>
    public bool SetActiveAfterInteract { get; set; }

    public override string Description
    {
        get => $"[WeaponPickUp] {Object.Name}";
        set => Object.Name = value;
    }

    public virtual bool Interact(IUnitController unit) => unit.Transform.Object.GetBelow<Collider>() is { } other && Interact(other, force: true);
    public virtual bool Interact(Collider other, bool force) => true;

    /// <returns>Whether the one who touches it has taken it.</returns>
    public virtual bool Interact(Collider other) => true;

    public void PickUp() => Enable(false);
    public void Drop() => Enable(true);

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

/// <summary>A thing that lies in the level until a unit takes it.</summary>
public interface IPickUpItem : ISender, ISubscriber
{
    void PickUp();
    void Drop();

    /// <summary>Whether the unit took it.</summary>
    bool Interact(IUnitController unit);
}

/// <summary>Marks a part of a pick-up that wants to hear it.</summary>
public interface IPickUpSubscriber : ISubscriber;

/// <summary>Marks a part of a pick-up that it listens to.</summary>
public interface IPickUpSender : ISender;
