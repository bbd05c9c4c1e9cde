namespace Vrex.HERO;

/// <summary>Shared effects of exploding bombs, both those in a stage and those that stick to an enemy.</summary>
static class Explosion
{
    /// <summary>Returns all components of a type within a radius, except the source. Includes dead enemies that are still fading.</summary>
    public static List<T> FindInRadius<T>(Component source, float radius) where T : Component =>
        Scene.FindComponents<T>().FindAll(other => other != source && Geometry2D.Distance(source.Transform, other.Transform) < radius);

    /// <summary>Throws a body away from an explosion.</summary>
    /// <param name="power">Speed for each metre of distance.</param>
    public static void KnockBack(Component victim, Component source, float power) =>
        victim.Get<Body2D>()?.Velocity = Geometry2D.VectorBetween(source.Transform, victim.Transform) * power;

    /// <summary>Plays an explosion effect.</summary>
    /// <returns>Duration in seconds.</returns>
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
