using System.Numerics;

namespace Engine;

/// <summary>
/// Plays a particle effect among the widgets: above widgets that come before it and below those after it. Starts anew
/// whenever it is switched on, so it can be reused from a pool.
/// </summary>
public sealed class Particles : Widget
{
    readonly ParticleSystem particleSystem = new();

    public Particles() => CatchesPointer = false;

    /// <summary>The effect to play. Sizes are in canvas units.</summary>
    public ParticleRecipe? Recipe { get; set; }

    /// <summary>Whether the effect starts each time the widget is switched on.</summary>
    public bool PlayOnStart { get; set; } = true;

    /// <summary>Whether the object is destroyed when the effect has ended.</summary>
    public bool DestroyAtEnd { get; set; }

    /// <summary>Whether particles are still being emitted or visible.</summary>
    public bool IsPlaying => particleSystem.IsPlaying;

    /// <summary>Starts the effect from the beginning. Particles from the last time disappear.</summary>
    public void Play()
    {
        particleSystem.Play(Recipe);
        particleSystem.Advance(0, EmissionSource.Local);
    }

    /// <summary>Stops emitting. Existing particles live on to their end.</summary>
    public void Stop() => particleSystem.Stop();

    protected override void OnEnabled()
    {
        if (PlayOnStart) Play();
    }

    protected override void OnDisabled() => particleSystem.Clear();

    protected override void OnFrame()
    {
        if (!IsPlaying) return;
        particleSystem.Advance(Clock.Delta, EmissionSource.Local);
        if (!IsPlaying && DestroyAtEnd) Object.Destroy();
    }

    public override void Draw(Painter painter)
    {
        if (!IsPlaying) return;
        var toWindow = painter.ToWindow;
        painter.AddsLight = particleSystem.Recipe.additive;
        foreach (ref readonly var particle in particleSystem.Alive)
            if (particle.PictureIndex < particleSystem.Recipe.pictures.Length) Draw(painter, particleSystem.Recipe, particle, toWindow);
        painter.AddsLight = false;
    }

    /// <summary>Draws a particle. The matrix scales the picture, so that all sizes share one copy in the atlas.</summary>
    void Draw(Painter painter, ParticleRecipe recipe, in Particle particle, Matrix3x2 toWindow)
    {
        var picture = recipe.pictures[particle.PictureIndex];
        painter.ToWindow = Matrix3x2.CreateScale(particle.SizeBy(recipe) / picture.Size.X) * Matrix3x2.CreateRotation(float.DegreesToRadians(particle.Angle))
            * Matrix3x2.CreateTranslation(particle.Position.AsVector2()) * toWindow;
        painter.Draw(picture, new(-picture.Size / 2, picture.Size), Color * particle.ColorBy(recipe));
    }
}
