namespace Vrex;

/// <summary>
/// A turret that a player has placed. It fights for the player's team, and its hits count for the player. Once destroyed,
/// it doesn't come back.
/// </summary>
public class PlacedTurret : DescribedBehaviour, IHitHandler
{
    /// <summary>Sets the player credited with the turret's hits, and the team that it fights for.</summary>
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
