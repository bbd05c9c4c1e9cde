namespace Vrex;

/// <summary>A dispatcher that hears the connector and does nothing, for a game's own to override what it needs.</summary>
public class AIDispatcherBase : StaticBehaviour, IAIDispacther
{
    public override StaticType StaticType => StaticType.AIDispatcher;
    public virtual int CurrentBots { get; set; }
    public virtual List<string> Nicks { get; set; } = [];

    public virtual void SetBot(ColliderInfo bot, int team, Data? data) { }
    public virtual void SpawnBots(Vector3 position, int count) { }
    public virtual void RemoveBot() { }
    public virtual void SetOwner(int oldTeam, int newTeam, IAI bot) { }

    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.Connector, this);
}

/// <summary>Brings bots into the match and counts them. Team -1 is nobody's.</summary>
public interface IAIDispacther : IStatic
{
    int CurrentBots { get; }

    /// <summary>The names that bots can have.</summary>
    List<string> Nicks { get; }

    /// <summary>Makes a unit a bot of that team.</summary>
    void SetBot(ColliderInfo bot, int team, Data? data);
    void SpawnBots(Vector3 position, int count);
    void RemoveBot();

    /// <summary>A bot has changed sides.</summary>
    void SetOwner(int oldTeam, int newTeam, IAI bot);
}
