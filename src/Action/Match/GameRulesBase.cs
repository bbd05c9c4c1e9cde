namespace Vrex;

/// <summary>
/// Runs a match from waiting through countdown and game to its result. It learns everything from network events. The master
/// decides when a phase ends, and tells everybody.
/// </summary>
public class GameRulesBase : IGameRulesProcessor
{
    const string FeedIcon = "/Textures/BattleIcons/AssaultRifle01_Icon";

    /// <summary>Seconds of the countdown, and of the result unless <see cref="resultTime"/> is set.</summary>
    public int waitTime = 60;

    /// <summary>Seconds of the game itself.</summary>
    public int gameTime = 60;

    /// <summary>Seconds for which the result is shown. Null means as long as the countdown.</summary>
    public int? resultTime;

    /// <summary>
    /// <c>minPlayers</c>: number of players at which the countdown starts. <c>maxPlayers</c>: not used, since the connector
    /// sets the limit.
    /// </summary>
    public int minPlayers = 2, maxPlayers = 6;

    readonly Dictionary<int, INetPlayer> players = [];

    public Dictionary<int, TeamNet> Teams { get; } = [];
    public GamePhase Phase { get; private set; }
    public string Description { get => "[GameRulesBase]"; set { } }

    /// <summary>Returns the team with this id. A new one is created if there is none.</summary>
    public TeamNet GetTeam(int id) => Teams.GetValueOrDefault(id) ?? (Teams[id] = new() { ID = id });

    /// <summary>Adds a player to the team that the player belongs to. An earlier entry of the same player is replaced.</summary>
    public void AddToTeam(INetPlayer player)
    {
        var members = GetTeam(player.TeamID).Players;
        members.RemoveAll(member => ViewOf(member) == ViewOf(player));
        members.Add(player);
    }

    /// <summary>Adds a point to a team's score, and shows the score.</summary>
    public void AddPoint(int team) => SendToUI(Message.SetTeamScore, team, ++GetTeam(team).Score);

    public virtual void Reaction(Message message, object?[] parameters)
    {
        if (message != Message.NetMessageReceive) return;
        switch (parameters.Get<NetEvent>(0))
        {
            case NetEvent.GamePhase: Enter((GamePhase)parameters.Int()); break;
            case NetEvent.PlayerDead: OnPlayerDeath(parameters.Get<INetPlayer>(0), parameters.Get<INetPlayer>(1)); break;
            case NetEvent.PlayerInstatiated: OnPlayerLoaded(parameters.Get<INetPlayer>(0)); break;
            case NetEvent.PlayerExit: OnPlayerExit(parameters.Int()); break;
            case NetEvent.Timer: SendToUI(Message.Timer, parameters.Int(), Phase); break;
        }
    }

    public virtual void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.NetEventsDispatcher, this);

    public virtual void OnDestroyed()
    {
        ExtensionsBase.RemoveSubscriber(StaticType.NetEventsDispatcher, this);
        MonoBehaviourBase.Coroutines?.StopStaticCoroutine(this);
    }

    /// <summary>Starts the countdown.</summary>
    public virtual void OnStartWaiting()
    {
        Announce(GamePhase.WaitingForStart, nameof(OnStartWaiting));
        StartTimer(waitTime, OnStartGame);
    }

    /// <summary>Starts the game itself.</summary>
    public virtual void OnStartGame()
    {
        Announce(GamePhase.Game, nameof(OnStartGame));
        StartTimer(gameTime, OnEndGame);
    }

    /// <summary>Ends the game and shows the result.</summary>
    public virtual void OnEndGame() => Announce(GamePhase.Result, nameof(OnEndGame));

    /// <summary>Leaves the match.</summary>
    public virtual void OnStartExit()
    {
        Log.Info(nameof(OnStartExit), this);
        ExtensionsBase.Reaction(StaticType.Connector, Message.Disconnect);
    }

    /// <summary>Shows a kill in the battle's messages. A death without a killer, such as a fall, is not shown.</summary>
    public virtual void OnPlayerDeath(INetPlayer? player, INetPlayer? performer)
    {
        if (player == null) Log.Info("Player is null!", this);
        else if (performer == null) Log.Info("Performer is null!", this);
        else Feed(performer, "label_kill", player.NickName);
    }

    public virtual void OnPlayerLoaded(INetPlayer? player)
    {
        if (player == null) return;
        players[ViewOf(player)] = player;
        Log.Info($"OnPlayerLoaded: {player.NickName}; {players.Count}/{minPlayers}", this);
        Feed(player, "label_connected");
        CheckOnStart();
    }

    public virtual void OnPlayerExit(int viewId)
    {
        if (!players.Remove(viewId, out var player)) return;
        Feed(player, "label_disconnected");
        Teams.GetValueOrDefault(player.TeamID)?.Players.Remove(player);
    }

    /// <summary>Starts the countdown if enough players have joined. Only the master does so.</summary>
    public void CheckOnStart()
    {
        if (ActionServices.Connector?.IsMaster == true && players.Count >= minPlayers && Phase == GamePhase.WaitingForPlayers) OnStartWaiting();
    }

    /// <summary>Returns the network id of a player's unit.</summary>
    protected static int ViewOf(INetPlayer player) => player.Sync?.ViewID ?? player.PlayerID;


    static void Feed(INetPlayer player, string action, string other = "") =>
        SendToUI(Message.BattleMessageRequest, player.NickName, other, action, FeedIcon, player.TeamID);

    static IEnumerator<Wait> Timer(int time, Action callback)
    {
        while (time > 0)
        {
            yield return Wait.Seconds(1);
            ActionServices.NetEventsDispatcher?.RaiseEventAll(NetEvent.Timer, --time);
        }
        callback();
    }

    void StartTimer(int time, Action callback)
    {
        MonoBehaviourBase.Coroutines?.StopStaticCoroutine(this);
        if (time <= 0) callback();
        else MonoBehaviourBase.Coroutines?.StartStaticCoroutine(this, Timer(time, callback));
    }

    void Announce(GamePhase phase, string step)
    {
        Log.Info(step, this);
        Phase = phase;
        ActionServices.NetEventsDispatcher?.RaiseEventAll(NetEvent.GamePhase, (int)phase);
    }

    void Enter(GamePhase phase)
    {
        Phase = phase;
        SendToUI(Message.Annoncement, $"label_{phase}");
        if (phase == GamePhase.Game) SendToUI(Message.Result, false);
        if (phase != GamePhase.Result) return;
        SendToUI(Message.Result, ResultContext.CalculatedResult, true);
        StartTimer(resultTime ?? waitTime, OnStartExit);
    }
}

/// <summary>Rules of a team deathmatch: each frag is a point for the killer's team.</summary>
public class TeamDeathmatchProcessor : GameRulesBase
{
    public override void OnPlayerLoaded(INetPlayer? player)
    {
        base.OnPlayerLoaded(player);
        if (player != null) AddToTeam(player);
    }

    public override void OnPlayerDeath(INetPlayer? player, INetPlayer? performer)
    {
        base.OnPlayerDeath(player, performer);
        if (performer != null && Phase == GamePhase.Game) AddPoint(performer.TeamID);
    }
}

/// <summary>Rules of a plain deathmatch. They keep no teams and no score; the master does that.</summary>
public class DeathmatchProcessor : GameRulesBase;

/// <summary>Rules of a battle royale: whoever has died is out.</summary>
public class BattleRoyaleProcessor : GameRulesBase
{
    /// <summary>Players who are still alive.</summary>
    public List<INetPlayer> ActivePlayers { get; } = [];

    public override void OnPlayerDeath(INetPlayer? player, INetPlayer? performer)
    {
        if (player != null) ActivePlayers.Remove(player);
        base.OnPlayerDeath(player, performer);
    }

    public override void OnPlayerExit(int viewId)
    {
        ActivePlayers.RemoveAll(player => ViewOf(player) == viewId);
        base.OnPlayerExit(viewId);
    }
}
