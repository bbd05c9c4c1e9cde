namespace Vrex;

/// <summary>Answers the use of its object with a move of its figure, and reports it.</summary>
public class InteractiveReactor : DescribedBehaviour, IInteractiveReactor
{
    public Animator? animator;

    /// <summary>The figure's number that a use sets to 1.</summary>
    public string parameter = "State";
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

/// <summary>Opens a page as well.</summary>
public class InteractiveReactorSetPage : InteractiveReactor
{
    public Page page = Page.GlobalMap;

    public override void Use(int playerId)
    {
        base.Use(playerId);
        SendToUI(Message.RequestPage, page);
    }
}

/// <summary>Puts a lying weapon into the player's hand, if need be in place of the one that is there.</summary>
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
    int ID { get; set; }
    string Name { get; }

    void Use(int playerId);
}
