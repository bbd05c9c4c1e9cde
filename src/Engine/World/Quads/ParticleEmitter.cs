using System.Numerics;

namespace Engine;

/// <summary>
/// Plays an effect of particles in the world, by a recipe in metres. Its pictures face the camera, all of it grows
/// with its object's scale, and down is the world's. It may be placed after it was switched on, in the same frame.
/// </summary>
public sealed class ParticleEmitter : QuadView
{
    /// <summary>For each metre from the eye, the most size of a particle that spares the view.</summary>
    const float MostOfView = 0.2f;

    readonly ParticleSystem cloud = new();
    Vector3? lastPlace;

    public ParticleRecipe? Recipe { get; set; }

    /// <summary>Whether it begins by itself each time it is switched on.</summary>
    public bool PlayOnStart { get; set; } = true;

    /// <summary>The object goes when the last particle has gone.</summary>
    public bool DestroyAtEnd { get; set; }

    /// <summary>Particles still come or fly.</summary>
    public bool IsPlaying => cloud.IsPlaying;

    float Scale => Vector3.TransformNormal(Vector3.UnitY, Transform.ToWorld).Length();

    /// <summary>Begins anew; what still flies from the last time is gone.</summary>
    public void Play()
    {
        cloud.Play(Recipe);
        lastPlace = null;
    }

    /// <summary>No more come; those that fly end as they would have.</summary>
    public void Stop() => cloud.Stop();

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (PlayOnStart) Play();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        cloud.Clear();
    }

    private protected override void Advance(float seconds)
    {
        if (!IsPlaying) return;
        cloud.Advance(seconds, cloud.Recipe.staysBehind ? NozzleInWorld() : EmissionSource.Local with { Down = OwnDown() });
        lastPlace = Transform.Position;
        if (!IsPlaying && DestroyAtEnd) Object.Destroy();
    }

    EmissionSource NozzleInWorld() => new(Transform.ToWorld, -Vector3.UnitY * Scale, Transform.Position - (lastPlace ?? Transform.Position));

    Vector3 OwnDown() => Matrix4x4.Invert(Transform.ToWorld, out var fromWorld) ? Vector3.TransformNormal(-Vector3.UnitY * Scale, fromWorld) : default;

    internal override void Draw(WorldQuads quads)
    {
        if (!IsPlaying) return;
        var recipe = cloud.Recipe;
        var scale = Scale;
        var toWorld = recipe.staysBehind ? Matrix4x4.Identity : Transform.ToWorld;
        foreach (ref readonly var particle in cloud.Alive)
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
        var recipe = cloud.Recipe;
        var eye = quads.Frustum;
        var picture = recipe.pictures[particle.PictureIndex];
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(particle.Angle));
        var right = (eye.Right * cos + eye.Up * sin) * size / 2;
        var up = (eye.Up * cos - eye.Right * sin) * size / 2 * picture.Size.Y / picture.Size.X;
        quads.Add(quads.SharedRegionFor(picture, Math.Max(recipe.size.X, recipe.size.Y)), place, right, up, Vertex.Premultiply(color, recipe.additive), place);
    }
}
