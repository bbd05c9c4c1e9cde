namespace Vrex;

/// <summary>Hands one side to everything in a unit that belongs to one.</summary>
public class TeamController : Component
{
    public int team;

    List<ITeam>? teams;

    public void SetTeam(int team)
    {
        this.team = team;
        foreach (var member in teams ??= Object.GetAllBelow<ITeam>()) member.Team = team;
    }

    protected override void OnFirstFrame() => SetTeam(team);
}

/// <summary>Belongs to a side.</summary>
public interface ITeam
{
    int Team { get; set; }
}

/// <summary>A side of a match, as the rules keep it.</summary>
public class TeamNet
{
    public int ID { get; set; }
    public List<INetPlayer> Players { get; set; } = [];
    public int Score { get; set; }
}

/// <summary>A side with its name and picture, as a table shows it.</summary>
public class Team(int id, string name, string icon, int score, PlayerHero[] players)
{
    public int ID { get; set; } = id;
    public int Score { get; set; } = score;
    public string name = name, icon = icon;
    public PlayerHero[] Players { get; set; } = players;
}

/// <summary>One player's row in such a table.</summary>
/// <param name="Local">The player at this screen.</param>
public record PlayerHero(float Ping, string Login, int Rank, int Frags, int Deaths, bool Local, int Team, int Credits, int Respawns);
