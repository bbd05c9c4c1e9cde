namespace Vrex;

/// <summary>Hands a blast to each target within its <c>Radius</c>, the later the further away. The target works out the damage.</summary>
public class ExplosionSystem : StaticBehaviour, IExplosionSystem
{
    /// <summary>Metres a second.</summary>
    const float FrontSpeed = 100;

    /// <summary>What a blast can reach.</summary>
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

/// <summary>Delivers a blast to all that it reaches.</summary>
public interface IExplosionSystem : IStatic
{
    /// <param name="parameters">The centre, the settings, and two ints: the performer and the team, each -1 for none.</param>
    void Explosion(params object?[] parameters);
}
