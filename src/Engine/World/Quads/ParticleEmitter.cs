using System.Numerics;

namespace Engine;

/// <summary>
/// Plays a particle effect in the 3D world. Its pictures are billboards: they always face the camera. The effect scales
/// with its object, which may still be placed in the frame in which the emitter is switched on.
/// </summary>
public sealed class ParticleEmitter : QuadView
{
    /// <summary>Largest size of a particle for each metre from the camera, if its recipe has <see cref="ParticleRecipe.shrinksNearCamera"/>.</summary>
    const float MostOfView = 0.2f;

    readonly ParticleSystem particleSystem = new();
    Vector3? lastPlace;

    /// <summary>The effect to play. Sizes are in metres.</summary>
    public ParticleRecipe? Recipe { get; set; }

    /// <summary>Whether the effect starts each time the emitter is switched on.</summary>
    public bool PlayOnStart { get; set; } = true;

    /// <summary>Whether the object is destroyed when the effect has ended.</summary>
    public bool DestroyAtEnd { get; set; }

    /// <summary>Whether particles are still being emitted or visible.</summary>
    public bool IsPlaying => particleSystem.IsPlaying;

    float Scale => Vector3.TransformNormal(Vector3.UnitY, Transform.ToWorld).Length();

    /// <summary>Starts the effect from the beginning. Particles from the last time disappear.</summary>
    public void Play()
    {
        particleSystem.Play(Recipe);
        lastPlace = null;
    }

    /// <summary>Stops emitting. Existing particles live on to their end.</summary>
    public void Stop() => particleSystem.Stop();

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (PlayOnStart) Play();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        particleSystem.Clear();
    }

    private protected override void Advance(float seconds)
    {
        if (!IsPlaying) return;
        particleSystem.Advance(seconds, particleSystem.Recipe.staysBehind ? SourceInWorld() : EmissionSource.Local with { Down = OwnDown() });
        lastPlace = Transform.Position;
        if (!IsPlaying && DestroyAtEnd) Object.Destroy();
    }

    EmissionSource SourceInWorld() => new(Transform.ToWorld, -Vector3.UnitY * Scale, Transform.Position - (lastPlace ?? Transform.Position));

    Vector3 OwnDown() => Matrix4x4.Invert(Transform.ToWorld, out var fromWorld) ? Vector3.TransformNormal(-Vector3.UnitY * Scale, fromWorld) : default;

    internal override void Draw(WorldQuads quads)
    {
        if (!IsPlaying) return;
        var recipe = particleSystem.Recipe;
        var scale = Scale;
        var toWorld = recipe.staysBehind ? Matrix4x4.Identity : Transform.ToWorld;
        foreach (ref readonly var particle in particleSystem.Alive)
        {
            var place = Vector3.Transform(particle.Position, toWorld);
            var size = particle.SizeBy(recipe) * scale;
            var color = Color * particle.ColorBy(recipe);
            if (recipe.shrinksNearCamera) size = Math.Min(size, Vector3.Distance(place, quads.Frustum.Eye) * MostOfView);
            if (particle.PictureIndex < recipe.pictures.Length) DrawPicture(quads, particle, place, size, color);
            else quads.Camera.Meshes.Add(recipe.meshes[particle.PictureIndex - recipe.pictures.Length], Tumbled(particle, place, size), color);
        }
    }

    static Matrix4x4 Tumbled(in Particle particle, Vector3 place, float size) =>
        (Matrix4x4.CreateScale(size) * Matrix4x4.CreateFromAxisAngle(particle.Axis, float.DegreesToRadians(particle.Angle))) with { Translation = place };

    void DrawPicture(WorldQuads quads, in Particle particle, Vector3 place, float size, Color color)
    {
        var recipe = particleSystem.Recipe;
        var eye = quads.Frustum;
        var picture = recipe.pictures[particle.PictureIndex];
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(particle.Angle));
        var right = (eye.Right * cos + eye.Up * sin) * size / 2;
        var up = (eye.Up * cos - eye.Right * sin) * size / 2 * picture.Size.Y / picture.Size.X;
        quads.Add(quads.SharedRegionFor(picture, Math.Max(recipe.size.X, recipe.size.Y)), place, right, up, Vertex.Premultiply(color, recipe.additive), place);
    }
}
