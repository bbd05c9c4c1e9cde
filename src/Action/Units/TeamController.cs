namespace Vrex;

/// <summary>Holds the team of a unit, and passes it on to all components of the unit that have a team.</summary>
public class TeamController : Component
{
    public int team;

    List<ITeam>? teams;

    /// <summary>Sets the team of the unit and of all its <see cref="ITeam"/> components.</summary>
    public void SetTeam(int team)
    {
        this.team = team;
        foreach (var member in teams ??= Object.GetAllBelow<ITeam>()) member.Team = team;
    }

    protected override void OnFirstFrame() => SetTeam(team);
}

/// <summary>Has a team: a unit, a weapon or a projectile.</summary>
public interface ITeam
{
    int Team { get; set; }
}

/// <summary>A team in a match: its players and score, as the game rules count them.</summary>
public class TeamNet
{
    public int ID { get; set; }
    public List<INetPlayer> Players { get; set; } = [];
    public int Score { get; set; }
}

/// <summary>A team with its name, icon and players, as the results table shows it.</summary>
public class Team(int id, string name, string icon, int score, PlayerHero[] players)
{
    public int ID { get; set; } = id;
    public int Score { get; set; } = score;
    public string name = name, icon = icon;
    public PlayerHero[] Players { get; set; } = players;
}

/// <summary>One player's row in the results table.</summary>
/// <param name="Local">Whether this is the player on this computer.</param>
public record PlayerHero(float Ping, string Login, int Rank, int Frags, int Deaths, bool Local, int Team, int Credits, int Respawns);
