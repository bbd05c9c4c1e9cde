namespace Vrex;

/// <summary>Fills the free places of a match with bots while it waits for players, and spawns them once the level is loaded.</summary>
public class AIDispacther : StaticBehaviour, IAIDispacther
{
    const int FirstId = 8000, Team = 1;
    const float SpawnInterval = 3;

    /// <summary>While players may still join, bots take one in this many free places at a time.</summary>
    const int WaitingShare = 5;

    /// <summary>At the end of the countdown, bots take one in this many free places each second. In the last second they take all.</summary>
    const int CountdownShare = 3;

    /// <summary>Seconds before the end of the countdown from which bots fill the free places faster.</summary>
    const int LastCall = 10;

    static readonly StaticType[] senders = [StaticType.Connector, StaticType.NetEventsDispatcher, StaticType.UI, StaticType.SceneManager];

    /// <summary>Seconds before the first bots join, and seconds between the following ones.</summary>
    public int timeToInstantiation = 10, instantiationDelay = 10;

    /// <summary>Number of bots after which no more join while the match waits for players.</summary>
    public int maxBots = 9;

    Routine? filling, spawning;

    public override StaticType StaticType => StaticType.AIDispatcher;
    public override string Description => $"[AIDispacther] {Object.Name}";

    /// <summary>Number of bots that have joined but are not in the level yet.</summary>
    public int CurrentBots { get; private set; }
    public List<string> Nicks { get; set; } = [];

    static int FreePlaces => ActionServices.Connector is { } room ? room.MaxPlayersCount - room.PlayersCount : 0;

    /// <summary>Counts one more bot and announces it to the screen. Its unit is created later, when the level is loaded.</summary>
    public void AddBot()
    {
        var name = $"bot_{CurrentBots++}";
        Log.Info($"Bot Connected: {name}", this);
        SendToUI(Message.Connected, name, FirstId + CurrentBots);
        ActionServices.Connector?.CheckOnStart();
    }

    public void RemoveBot() => CurrentBots--;

    /// <summary>Does nothing, since the connector creates the bots.</summary>
    public void SetBot(ColliderInfo bot, int team, Data? data) { }

    /// <summary>Does nothing, since the connector creates the bots.</summary>
    public void SpawnBots(Vector3 position, int count) { }

    /// <summary>Does nothing, since the bots of a match never change their team.</summary>
    public void SetOwner(int oldTeam, int newTeam, IAI bot) { }

    public override void Reaction(Message message, object?[] parameters)
    {
        switch (message)
        {
            case Message.JoinRoom: filling = StartRoutine(FillSlowly()); break;
            case Message.NetMessageReceive when parameters.Get<NetEvent>(0) == NetEvent.PrepareToStartBattle: FillBeforeStart(parameters.Int()); break;
            case Message.LevelLoaded: spawning ??= StartRoutine(SpawnInTurn()); break;
        }
    }

    protected override void OnCreated() => SaveInstance();

    protected override void OnFirstFrame()
    {
        foreach (var sender in senders) ExtensionsBase.AddSubscriber(sender, this);
    }

    IEnumerator<Wait> FillSlowly()
    {
        yield return Wait.Seconds(timeToInstantiation);
        while (CurrentBots < Math.Min(maxBots, ActionServices.Connector?.MaxPlayersCount ?? 0))
        {
            AddBots(FreePlaces / WaitingShare);
            yield return Wait.Seconds(instantiationDelay);
        }
    }

    void FillBeforeStart(int secondsLeft)
    {
        var free = FreePlaces;
        if (secondsLeft <= LastCall) AddBots(secondsLeft > 1 && free > CountdownShare ? free / CountdownShare : free);
        filling?.Stop();
    }

    void AddBots(int count)
    {
        for (var i = 0; i < count; i++) AddBot();
    }

    IEnumerator<Wait> SpawnInTurn()
    {
        while (CurrentBots > 0)
        {
            ActionServices.Connector?.SpawnWithTeam(Team, "");
            Log.Info($"Bot Instantiated: bot_{--CurrentBots}", this);
            yield return Wait.Seconds(SpawnInterval);
        }
    }
}
