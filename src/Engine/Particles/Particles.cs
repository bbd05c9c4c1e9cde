using System.Numerics;

namespace Engine;

/// <summary>
/// Plays an effect of particles at its place among the widgets: above those before it, below those after it.
/// A pooled object needs no further care: it begins anew whenever it is switched on.
/// </summary>
public sealed class Particles : Widget
{
    readonly ParticleSystem cloud = new();

    public Particles() => CatchesPointer = false;

    public ParticleRecipe? Recipe { get; set; }

    /// <summary>Whether it begins by itself each time it is switched on.</summary>
    public bool PlayOnStart { get; set; } = true;

    /// <summary>The object goes when the last particle has gone.</summary>
    public bool DestroyAtEnd { get; set; }

    /// <summary>Particles still come or fly.</summary>
    public bool IsPlaying => cloud.IsPlaying;

    /// <summary>Begins anew; what still flies from the last time is gone.</summary>
    public void Play()
    {
        cloud.Play(Recipe);
        cloud.Advance(0, EmissionSource.Local);
    }

    /// <summary>No more come; those that fly end as they would have.</summary>
    public void Stop() => cloud.Stop();

    protected override void OnEnabled()
    {
        if (PlayOnStart) Play();
    }

    protected override void OnDisabled() => cloud.Clear();

    protected override void OnFrame()
    {
        if (!IsPlaying) return;
        cloud.Advance(Clock.Delta, EmissionSource.Local);
        if (!IsPlaying && DestroyAtEnd) Object.Destroy();
    }

    public override void Draw(Painter painter)
    {
        if (!IsPlaying) return;
        var toWindow = painter.ToWindow;
        painter.AddsLight = cloud.Recipe.additive;
        foreach (ref readonly var particle in cloud.Alive)
            if (particle.PictureIndex < cloud.Recipe.pictures.Length) Draw(painter, cloud.Recipe, particle, toWindow);
        painter.AddsLight = false;
    }

    /// <summary>The matrix does the stretching, so that all sizes share one picture.</summary>
    void Draw(Painter painter, ParticleRecipe recipe, in Particle particle, Matrix3x2 toWindow)
    {
        var picture = recipe.pictures[particle.PictureIndex];
        painter.ToWindow = Matrix3x2.CreateScale(particle.SizeBy(recipe) / picture.Size.X) * Matrix3x2.CreateRotation(float.DegreesToRadians(particle.Angle))
            * Matrix3x2.CreateTranslation(particle.Position.AsVector2()) * toWindow;
        painter.Draw(picture, new(-picture.Size / 2, picture.Size), Color * particle.ColorBy(recipe));
    }
}
