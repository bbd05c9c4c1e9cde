namespace Vrex;

/// <summary>Delivers an explosion to each target within its <c>Radius</c>, later to those further away. The target calculates the damage.</summary>
public class ExplosionSystem : StaticBehaviour, IExplosionSystem
{
    /// <summary>Speed at which an explosion spreads, in metres per second.</summary>
    const float FrontSpeed = 100;

    /// <summary>Layers that an explosion can reach.</summary>
    public LayerMask mask;

    public override StaticType StaticType => StaticType.ExplosionSystem;

    public void Explosion(params object?[] parameters)
    {
        if (parameters.Get<Settings>(0) is not { } settings) return;
        var centre = parameters.Get<Vector3>(0);
        var performerId = parameters.Get<int>(0);
        var team = parameters.Get<int>(1);
        foreach (var (collider, target) in LineOfFire.Overlap(centre, settings.ValueOf(SettingName.Radius), mask))
            if (target != null)
                After(Vector3.Distance(centre, collider.Transform.Position) / FrontSpeed, () =>
                {
                    if (target.IsAlive() && collider.IsAlive()) target.Process(performerId, collider, settings, centre, team);
                });
        Event(Message.Explosion, parameters);
    }
}

/// <summary>Delivers explosions to all targets that they reach.</summary>
public interface IExplosionSystem : IStatic
{
    /// <summary>Starts an explosion.</summary>
    /// <param name="parameters">The centre, the settings, and two ints: the id of the player credited with the hits, and the team. Each is -1 for none.</param>
    void Explosion(params object?[] parameters);
}
