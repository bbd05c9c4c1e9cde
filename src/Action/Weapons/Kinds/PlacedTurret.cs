namespace Vrex;

/// <summary>A turret that somebody has placed: a standing unit of that side, whose hits count for its owner. Beaten, it is gone for good.</summary>
public class PlacedTurret : DescribedBehaviour, IHitHandler
{
    public void PlacedBy(int performerId, int team)
    {
        LocalConnector.Identify(Object, team);
        Object.GetOrAdd<TeamController>().SetTeam(team);
        Object.GetBelow<WeaponBehavior>()?.PerformerId = performerId;
    }

    public void Reaction(Message message, object?[] parameters)
    {
        if (message != Message.Destroy) return;
        Get<IEffectSettings>()?.Play(EffectTarget.Destroy, Transform.Position, Transform.Rotation);
        Get<ISoundSettings>()?.Play(EffectTarget.Destroy);
        Object.Destroy();
    }
}
