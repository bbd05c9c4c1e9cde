namespace Vrex;

/// <summary>Gives all meshes of a unit the colour of its team. It shows only on shapes that are modelled for it.</summary>
public class TeamColor : Component, ITeam
{
    public int Team
    {
        get;
        set
        {
            field = value;
            if (ActionServices.TeamManager is not { } teams) return;
            foreach (var view in Object.GetAllBelow<MeshView>(evenInactive: true)) view.Material = view.Material with { Color = teams.GetColor(value) };
        }
    }
}
