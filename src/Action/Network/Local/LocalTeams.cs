namespace Vrex;

/// <summary>Colours of the teams in a match on this computer.</summary>
public class LocalTeams : StaticBehaviour, ITeamManager
{
    /// <summary>Colours by team number. Anything without a team is white.</summary>
    public Color[] colors = [];

    public override StaticType StaticType => StaticType.TeamManager;

    public Color GetColor(int team) => team >= 0 && team < colors.Length ? colors[team] : Color.White;
}
