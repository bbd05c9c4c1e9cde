namespace Vrex;

/// <summary>A turret that somebody has placed: a standing unit of that side, whose hits count for its owner. Beaten, it is gone for good.</summary>
public class PlacedTurret : DescribedBehaviour, IHitHandler
{
    /// <summary>What takes the colour of its side.</summary>
    public MeshView[] painted = [];

    public void PlacedBy(int performerId, int team)
    {
        LocalConnector.Identify(Object, team);
        if (Object.GetBelow<WeaponBehavior>() is { } gun) (gun.PerformerId, gun.Team) = (performerId, team);
        if (StaticContainer.Get(StaticType.TeamManager) is not ITeamManager teams) return;
        foreach (var part in painted) part.Coat = part.Coat with { Color = teams.GetColor(team) };
    }

    public void Reaction(Message message, object?[] parameters)
    {
        if (message != Message.Destroy) return;
        Get<IEffectSettings>()?.Play(EffectTarget.Destroy, Transform.Position, Transform.Rotation);
        Get<ISoundSettings>()?.Play(EffectTarget.Destroy);
        Object.Destroy();
    }
}
