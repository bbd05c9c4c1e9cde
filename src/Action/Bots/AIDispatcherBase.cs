namespace Vrex;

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
