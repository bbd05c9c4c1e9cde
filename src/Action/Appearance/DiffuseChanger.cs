namespace Vrex;

/// <summary>Puts meshes into the coat of a side: of the one that it is told, or that its unit joins.</summary>
public class DiffuseChanger : DescribedBehaviour, ICustomizer
{
    const string TeamTag = "Team";

    /// <summary>Those below it that are tagged "Team", unless told.</summary>
    public MeshView[] renderers = [];

    /// <summary>By the number of the side. One that has none changes nothing.</summary>
    public Material[] textures = [];

    INetPlayer? player;
    int? joined;

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.SetTeam) Show(parameters.Int());
    }

    /// <summary>A unit gets its identity, and that its side, at any time after it was made.</summary>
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

/// <summary>Changes how a unit looks when it is told of its side.</summary>
public interface ICustomizer : ISubscriber;
