namespace Vrex;

/// <summary>Delivers a blast to all that it reaches.</summary>
public interface IExplosionSystem : IStatic
{
    /// <param name="parameters">The centre, the settings, and two ints: the performer and the team, each -1 for none.</param>
    void Explosion(params object?[] parameters);
}
