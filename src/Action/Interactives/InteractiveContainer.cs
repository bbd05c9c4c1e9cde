namespace Vrex;

/// <summary>Highlights the usable object that is nearest to the player while he controls his unit, and reports each use to the master.</summary>
public class InteractiveContainer : StaticBehaviour, IInteractiveContainer
{
    /// <summary>Metres from which the player can use an object.</summary>
    public float interactiveDistance = 4;

    readonly List<IInteractiveBehaviour> interactives = [];
    readonly Dictionary<int, IInteractiveReactor> reactors = [];
    Transform? controller;
    IMaster? master;
    IGameManager? manager;
    bool lockCurrent;
    int lastInteractiveId = -1;

    public override StaticType StaticType => StaticType.InteractiveContainer;
    public IInteractiveBehaviour? Current { get; private set; }

    /// <summary>Keeps the current object highlighted, even if another one is nearer.</summary>
    public void LockCurrent(bool value) => lockCurrent = value;

    /// <summary>Sets the unit that must be near an object to use it. Null changes nothing.</summary>
    public void SetController(Transform? transform) => controller = transform ?? controller;
    public void UsedReactor(int id, int playerId) => Event(Message.UsedReactor, id, playerId);

    public void AddReactor(IInteractiveReactor reactor)
    {
        reactor.ID = ++lastInteractiveId;
        if (!reactors.TryAdd(reactor.ID, reactor)) Log.Error($"Reactors already contains: {reactor.ID}; {reactor.Name}", this);
    }

    public void RemoveReactor(IInteractiveReactor reactor)
    {
        if (reactors.GetValueOrDefault(reactor.ID) == reactor) reactors.Remove(reactor.ID);
    }

    public void AddInteractive(IInteractiveBehaviour interactive)
    {
        interactives.Add(interactive);
        LogChange("Add", interactive);
    }

    public void RemoveInteractive(IInteractiveBehaviour interactive)
    {
        if (interactive == Current) SetNewHighlighted(null);
        interactives.Remove(interactive);
        LogChange("Remove", interactive);
    }

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.UsedReactor) reactors.GetValueOrDefault(parameters.Int())?.Use(parameters.Get<int>(1));
        else if (message == Message.Choose) SetController(parameters.Get<Transform>(0));
    }

    protected override void OnFrame()
    {
        MeetServices();
        if (!lockCurrent && controller.IsAlive()) SetNewHighlighted(ActionServices.IsPlayerInControl ? NearestTo(controller.Position) : null);
    }

    /// <summary>Subscribes to the master and the game manager. A battle may bring its own, while this service exists from the start.</summary>
    void MeetServices()
    {
        if (ActionServices.Master is { } referee && referee != master)
        {
            (master = referee).AddSubscriber(this);
            AddSubscriber(referee);
        }
        if (ActionServices.GameManager is not { } current || current == manager) return;
        (manager = current).AddSubscriber(this);
        SetController(current.Current.AliveOrNull()?.Transform);
    }

    IInteractiveBehaviour? NearestTo(Vector3 place)
    {
        var (nearest, least) = ((IInteractiveBehaviour?)null, float.PositiveInfinity);
        foreach (var interactive in interactives)
            if (Vector3.Distance(interactive.Transform.Position, place) is var distance && distance < least) (nearest, least) = (interactive, distance);
        return least <= interactiveDistance ? nearest : null;
    }

    void SetNewHighlighted(IInteractiveBehaviour? next)
    {
        if (next == Current) return;
        Log.Info($"Set New: [{NameOf(next).Color("green")}] was: [{NameOf(Current).Color("yellow")}]", this);
        Current?.SetHighlighted(false);
        (Current = next)?.SetHighlighted(true);
        Event(Message.SetCurrentInteract, next == null ? [] : [next.Transform]);
    }

    void LogChange(string change, IInteractiveBehaviour interactive) =>
        Log.Info($"{change} interactive: [{NameOf(interactive).Color("green")}] now: [{$"{interactives.Count}".Color("white")}]", this);

    static string NameOf(IInteractiveBehaviour? interactive) => interactive?.Name ?? "NULL";
}

/// <summary>Holds the objects that can be used, and finds the one nearest to the player.</summary>
public interface IInteractiveContainer : IStatic
{
    /// <summary>The object that the player would use now; null if there is none.</summary>
    IInteractiveBehaviour? Current { get; }

    /// <summary>Reports that a player has used the reactor with this id.</summary>
    void UsedReactor(int id, int playerId);

    /// <summary>Adds a reactor and gives it an id.</summary>
    void AddReactor(IInteractiveReactor reactor);
    void RemoveReactor(IInteractiveReactor reactor);

    /// <summary>Adds an object that the player can use.</summary>
    void AddInteractive(IInteractiveBehaviour interactive);
    void RemoveInteractive(IInteractiveBehaviour interactive);
}
