namespace Vrex;

/// <summary>Match on this computer. It knows the players, lets units join, and ends at <see cref="Message.Disconnect"/>.</summary>
public class LocalConnector : StaticBehaviour, IConnector
{
    /// <summary>Names that bots can have.</summary>
    public string[] nicks = [];

    readonly Dictionary<int, INetPlayer> units = [];
    readonly List<INetPlayer> players = [];
    bool hasLeft;

    public override StaticType StaticType => StaticType.Connector;
    public bool IsMaster => true;
    public int PlayersCount => players.Count;
    public int MaxPlayersCount { get; set; } = 6;
    public IReadOnlyList<INetPlayer> Players => players;

    /// <summary>Creates a bot of a team with a weapon, and lets it join. The scene sets this, since only the scene knows its units.</summary>
    public Func<int, string, SceneObject?>? Spawner { get; set; }

    /// <summary>Gives a unit a network id, a team and a name. That is enough for a turret or a dummy, which doesn't join as a player.</summary>
    public static INetPlayer Identify(SceneObject unit, int team, string nickName = "")
    {
        var sync = unit.GetOrAdd<LocalSync>();
        sync.Team = team;
        sync.nickName = nickName;
        var player = unit.Get<INetPlayer>() ?? unit.Add<SimpleNetPlayer>();
        (ActionServices.Connector as LocalConnector)?.Register(player);
        return player;
    }

    /// <summary>Makes a unit that has a network id a player of the match.</summary>
    public void Join(INetPlayer player)
    {
        if (player.Sync is not LocalSync sync || players.Contains(player)) return;
        sync.isPlayer = true;
        players.Add(player);
        ActionServices.NetEventsDispatcher?.RaiseEventAll(NetEvent.PlayerInstatiated, player);
    }

    /// <summary>Returns the unit with this network id; null if there is none.</summary>
    public INetPlayer? Find(int viewId) => units.GetValueOrDefault(viewId).AliveOrNull();
    public void CheckOnStart() => (ActionServices.GameRules as GameRules)?.Processor?.CheckOnStart();
    public SceneObject? SpawnWithTeam(int team, string weaponId) => Spawner?.Invoke(team, weaponId);

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message != Message.Disconnect || hasLeft) return;
        hasLeft = true;
        (ActionServices.GameRules as GameRules)?.Object.Destroy();
        SendToUI(Message.Disconnect);
    }

    internal void Register(INetPlayer unit)
    {
        if (unit.Sync is { } sync) units[sync.ViewID] = unit;
    }

    internal void Unregister(int viewId)
    {
        if (units.Remove(viewId, out var unit) && players.Remove(unit) && !hasLeft)
            ActionServices.NetEventsDispatcher?.RaiseEventAll(NetEvent.PlayerExit, viewId);
    }
}
