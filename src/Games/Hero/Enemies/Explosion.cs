namespace Vrex.HERO;

/// <summary>What a bomb in a stage and one that sticks to an enemy do alike.</summary>
static class Explosion
{
    /// <summary>All but the one who blows up. The dead count while they fade.</summary>
    public static List<T> FindInRadius<T>(Component source, float radius) where T : Component =>
        Scene.FindComponents<T>().FindAll(other => other != source && Geometry2D.Distance(source.Transform, other.Transform) < radius);

    /// <param name="power">Its speed for each metre between the two.</param>
    public static void KnockBack(Component victim, Component source, float power) =>
        victim.Get<Body2D>()?.Velocity = Geometry2D.VectorBetween(source.Transform, victim.Transform) * power;

    /// <returns>The seconds for which it lasts.</returns>
    public static float Show(Template? template, Vector3 place)
    {
        if (template?.Create() is not { } effect) return 0;
        effect.Transform.Position = place;
        var seconds = 0f;
        foreach (var particleEmitter in effect.GetAllBelow<ParticleEmitter>())
        {
            particleEmitter.Play();
            seconds = Math.Max(seconds, particleEmitter.Recipe?.Length ?? 0);
        }
        effect.Destroy(seconds);
        return seconds;
    }
}
