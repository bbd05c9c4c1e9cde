namespace Vrex;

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
