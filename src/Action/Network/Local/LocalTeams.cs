namespace Vrex;

/// <summary>The colours of the sides.</summary>
public class LocalTeams : StaticBehaviour, ITeamManager
{
    /// <summary>By team. What belongs to none is white.</summary>
    public Color[] colors = [];

    public override StaticType StaticType => StaticType.TeamManager;

    public Color GetColor(int team) => team >= 0 && team < colors.Length ? colors[team] : Color.White;
}
