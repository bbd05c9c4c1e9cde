namespace Vrex;

/// <summary>Base of a game's own bot dispatcher. It subscribes to the connector and does nothing else.</summary>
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

/// <summary>Brings bots into the match and counts them. Team -1 stands for no team.</summary>
public interface IAIDispacther : IStatic
{
    /// <summary>Number of bots in the match.</summary>
    int CurrentBots { get; }

    /// <summary>Names that bots can have.</summary>
    List<string> Nicks { get; }

    /// <summary>Turns a unit into a bot of this team.</summary>
    void SetBot(ColliderInfo bot, int team, Data? data);

    /// <summary>Creates bots around a position.</summary>
    void SpawnBots(Vector3 position, int count);

    /// <summary>Counts one bot less.</summary>
    void RemoveBot();

    /// <summary>Called when a bot changes from one team to another.</summary>
    void SetOwner(int oldTeam, int newTeam, IAI bot);
}
