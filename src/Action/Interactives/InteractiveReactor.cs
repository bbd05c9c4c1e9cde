namespace Vrex;

/// <summary>Plays an animation when its object is used, and reports the use.</summary>
public class InteractiveReactor : DescribedBehaviour, IInteractiveReactor
{
    public Animator? animator;

    /// <summary>Name of the animator parameter that a use sets to 1.</summary>
    public string parameter = "State";

    /// <summary>Whether the object can be used only once.</summary>
    public bool OneTime { get; set; }

    public int ID { get; set; } = -1;
    public string Name => Object.Name;
    public override string Description => $"[InteractiveReactor] {Name}";

    protected static IInteractiveContainer? Container => ActionServices.InteractiveContainer;

    IInteractiveBehaviour? Interactive => field ??= Get<IInteractiveBehaviour>();

    public virtual void Use(int playerId)
    {
        animator?.Set(parameter, 1);
        if (OneTime) Deactivate();
        Container?.UsedReactor(ID, playerId);
    }

    public virtual void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.Use) Use(parameters.Int());
    }

    /// <summary>Ends the use of the object for good.</summary>
    protected void Deactivate()
    {
        Interactive?.Interactable = false;
        Container?.RemoveReactor(this);
    }

    protected override void OnFirstFrame()
    {
        Container?.AddReactor(this);
        Interactive?.AddSubscriber(this);
    }

    protected override void OnDestroyed() => Container?.RemoveReactor(this);
}

/// <summary>Plays an animation and opens a page when its object is used.</summary>
public class InteractiveReactorSetPage : InteractiveReactor
{
    /// <summary>The page to open.</summary>
    public Page page = Page.GlobalMap;

    public override void Use(int playerId)
    {
        base.Use(playerId);
        SendToUI(Message.RequestPage, page);
    }
}

/// <summary>Puts a weapon from the ground into the player's hand. If there is no room, it replaces the one in hand.</summary>
public class InteractiveReactorWeapon : InteractiveReactor
{
    IPickUpItem? PickUp => field ??= Get<IPickUpItem>();

    public override void Use(int playerId)
    {
        Log.Info($"[{Name.Color("green")}] use!", this);
        if (PickUp != null && (ActionServices.GameManager?.Current is not { } unit || !PickUp.Interact(unit))) return;
        Deactivate();
        Container?.UsedReactor(ID, playerId);
    }

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message != Message.ItemDropped) return;
        Container?.RemoveReactor(this);
        Container?.AddReactor(this);
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        Get<IInventoryItem>()?.AddSubscriber(this);
    }
}

/// <summary>Does something when its object is used.</summary>
public interface IInteractiveReactor : ISubscriber
{
    /// <summary>Id of the reactor in the <see cref="IInteractiveContainer"/>; -1 before it is added.</summary>
    int ID { get; set; }
    string Name { get; }

    void Use(int playerId);
}
