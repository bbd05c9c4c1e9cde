namespace Vrex;

/// <summary>Gives meshes the material of a team: that of the unit, or one that a message names.</summary>
public class DiffuseChanger : DescribedBehaviour, ICustomizer
{
    const string TeamTag = "Team";

    /// <summary>Meshes to change. By default those below the component that are tagged "Team".</summary>
    public MeshView[] renderers = [];

    /// <summary>Materials by team number. A team without one changes nothing.</summary>
    public Material[] textures = [];

    INetPlayer? player;
    int? joined;

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.SetTeam) Show(parameters.Int());
    }

    /// <summary>Looks for the unit's team in every frame, since a unit gets its identity and its team only after it was created.</summary>
    protected override void OnFrame()
    {
        player ??= Get<INetPlayer>();
        if (player?.TeamID is not { } team || team == joined) return;
        joined = team;
        Show(team);
    }

    void Show(int team)
    {
        if (textures.ElementAtOrDefault(team) is not { } material) return;
        foreach (var view in renderers.Length > 0 ? renderers : Object.GetAllBelow<MeshView>(evenInactive: true).Where(view => view.Object.Tag == TeamTag))
            view.AliveOrNull()?.Material = material;
    }
}

/// <summary>Changes the look of a unit when it is told the unit's team.</summary>
public interface ICustomizer : ISubscriber;
