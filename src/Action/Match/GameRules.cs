namespace Vrex;

/// <summary>Rules of the match in a battle scene. They are destroyed with the scene, so that nothing of a match reaches the next.</summary>
public class GameRules : StaticBehaviour, IGameRules
{
    /// <summary>Which rules apply to the match.</summary>
    public Rules rules = Rules.TeamDeathmatch;
    public TeamDeathmatchProcessor? teamDeathmatchProcessor;
    public DeathmatchProcessor? deathmatchProcessor;
    public BattleRoyaleProcessor? battleRoyaleProcessor;

    public override StaticType StaticType => StaticType.GameRules;
    public virtual Dictionary<int, TeamNet>? Teams => Processor?.Teams;

    public virtual GameRulesBase? Processor => field ??= rules switch
    {
        Rules.TeamDeathmatch => teamDeathmatchProcessor ?? new(),
        Rules.Deathmatch => deathmatchProcessor ?? new(),
        Rules.BattleRoyale => battleRoyaleProcessor ?? new(),
        _ => null,
    };

    public virtual void OnStartGame() => Processor?.OnStartGame();
    public virtual void OnPlayerLoaded(INetPlayer? player) => Processor?.OnPlayerLoaded(player);
    public virtual void OnPlayerDeath(INetPlayer? player, INetPlayer? performer) => Processor?.OnPlayerDeath(player, performer);

    /// <summary>Registers the rules, but lets them end with their scene. The base method would keep rules without a parent for the next scene.</summary>
    protected override void OnCreated() => SaveInstance();

    protected override void OnFirstFrame() => Processor?.OnFirstFrame();

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Processor?.OnDestroyed();
    }
}

/// <summary>Runs the phases of a match.</summary>
public interface IGameRules : IStatic
{
    Dictionary<int, TeamNet>? Teams { get; }
}

/// <summary>One set of game rules, such as those of a deathmatch.</summary>
public interface IGameRulesProcessor : ISubscriber
{
    Dictionary<int, TeamNet> Teams { get; }

    /// <summary>Called in the first frame of the service that runs the rules.</summary>
    void OnFirstFrame();

    /// <summary>Called when the service that runs the rules is destroyed.</summary>
    void OnDestroyed();

    /// <summary>Called when the game itself begins, after the countdown.</summary>
    void OnStartGame();
    void OnPlayerDeath(INetPlayer? player, INetPlayer? performer);

    /// <summary>Called when a player has entered the match.</summary>
    void OnPlayerLoaded(INetPlayer? player);
}

public enum Rules { None = 0, BattleRoyale = 1, Deathmatch = 2, TeamDeathmatch = 3 }

public enum GamePhase { WaitingForPlayers = 0, Game = 1, Result = 2, WaitingForStart = 3, WaitingForExit = 4 }
