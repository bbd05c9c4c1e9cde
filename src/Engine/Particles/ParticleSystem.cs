using System.Numerics;

namespace Engine;

/// <summary>Emits and moves the particles of one effect. The component that owns the system draws them.</summary>
sealed class ParticleSystem
{
    const float Degree = MathF.PI / 180;

    Particle[] particles = new Particle[16];
    int count;

    /// <summary>Seconds since the round began, and particles still to be emitted.</summary>
    float roundTime, due;
    bool isEmitting, burstIsDue;

    /// <summary>The effect that was played last.</summary>
    internal ParticleRecipe Recipe { get; private set; } = null!;

    /// <summary>Whether particles are still being emitted or visible.</summary>
    internal bool IsPlaying => isEmitting || count > 0;

    /// <summary>Visible particles, the oldest first.</summary>
    internal ReadOnlySpan<Particle> Alive => particles.AsSpan(0, count);

    /// <summary>Share of the particles that are emitted at the current quality setting. Particles cover each other, which is slow on weak machines.</summary>
    static float Share => Display.Quality switch { Quality.Low => 0.3f, Quality.Medium => 0.6f, _ => 1 };

    /// <summary>Starts an effect from the beginning. The first particles appear at the next <see cref="Advance"/>.</summary>
    internal void Play(ParticleRecipe? recipe)
    {
        Clear();
        if (recipe == null) return;
        Recipe = recipe;
        isEmitting = true;
        burstIsDue = true;
        roundTime = 0;
        due = 0;
    }

    /// <summary>Stops emitting. Existing particles live on to their end.</summary>
    internal void Stop() => isEmitting = false;

    /// <summary>Stops the effect and removes all particles.</summary>
    internal void Clear() => (isEmitting, count) = (false, 0);

    /// <summary>Moves the particles, and emits new ones.</summary>
    internal void Advance(float seconds, in EmissionSource emissionSource)
    {
        Move(seconds, emissionSource.Down);
        if (isEmitting) Emit(seconds, emissionSource);
    }

    /// <summary>Moves the particles and removes expired ones. The rest keep their order, or they would flicker where they overlap.</summary>
    void Move(float seconds, Vector3 down)
    {
        var kept = 0;
        foreach (ref var particle in particles.AsSpan(0, count))
        {
            particle.Advance(seconds, down * Recipe.gravity, Recipe.drag);
            if (particle.Age < particle.Life) particles[kept++] = particle;
        }
        count = kept;
    }

    void Emit(float seconds, in EmissionSource emissionSource)
    {
        for (var i = 0; burstIsDue && i < Recipe.burst * Share; i++) Add(emissionSource, back: 0);
        burstIsDue = false;

        // The stream is spread along the path that the source has moved. A fast source would otherwise leave clusters.
        var more = Recipe.rate * Share * seconds;
        for (due += more; due >= 1; due--) Add(emissionSource, back: (due - 1) / more);

        roundTime += seconds;
        if (roundTime >= Recipe.duration)
        {
            isEmitting = Recipe.loops;
            burstIsDue = true;
            roundTime = 0;
        }
    }

    /// <summary>Adds a particle.</summary>
    /// <param name="back">Position on the source's path since the last frame: 0 for its current position, 1 for the previous one.</param>
    void Add(in EmissionSource emissionSource, float back)
    {
        if (count == particles.Length) Array.Resize(ref particles, count * 2);
        var place = Recipe.area * new Vector3(Around(1), Around(1), Around(1));
        particles[count++] = new()
        {
            PictureIndex = GameRandom.Effects.Next(Recipe.pictures.Length + Recipe.meshes.Length),
            Position = Vector3.Transform(place, emissionSource.ToSystem) - emissionSource.Movement * back,
            Velocity = Vector3.TransformNormal(Heading() * Between(Recipe.speed), emissionSource.ToSystem),
            Life = Between(Recipe.life), Size = Between(Recipe.size), Angle = Between(Recipe.angle), Spin = Between(Recipe.spin),
            Axis = InCone(360),
        };
    }

    Vector3 Heading()
    {
        var inFan = Recipe.deep ? InCone(Recipe.spread) : Vector3.Transform(Vector3.UnitX, Turn(Vector3.UnitZ, Around(Recipe.spread)));
        return Vector3.Transform(inFan, Turn(Vector3.UnitZ, Recipe.direction) * Turn(Vector3.UnitY, -Recipe.tilt));
    }

    /// <summary>Returns a random unit vector in a cone around the x axis, evenly distributed.</summary>
    static Vector3 InCone(float degrees)
    {
        var along = Between(new(MathF.Cos(Math.Min(degrees / 2, 180) * Degree), 1));
        var (sin, cos) = MathF.SinCos(Around(MathF.Tau));
        var aside = MathF.Sqrt(Math.Max(1 - along * along, 0));
        return new(along, aside * cos, aside * sin);
    }

    static Quaternion Turn(Vector3 axis, float degrees) => Quaternion.CreateFromAxisAngle(axis, degrees * Degree);

    /// <summary>Returns a random number around 0, at most half the width away.</summary>
    static float Around(float width) => width * (GameRandom.Effects.NextSingle() - 0.5f);
    static float Between(Vector2 limits) => float.Lerp(limits.X, limits.Y, GameRandom.Effects.NextSingle());
}

/// <summary>Place at which particles are emitted.</summary>
/// <param name="ToSystem">Matrix from the emitting object to the coordinates in which particles move.</param>
/// <param name="Down">Direction of gravity in these coordinates, as long as one unit of the recipe.</param>
/// <param name="Movement">How far the object has moved since the last frame.</param>
readonly record struct EmissionSource(Matrix4x4 ToSystem, Vector3 Down, Vector3 Movement = default)
{
    /// <summary>Source for particles that move, turn and fall with their object.</summary>
    internal static readonly EmissionSource Local = new(Matrix4x4.Identity, -Vector3.UnitY);
}

/// <summary>State of one particle.</summary>
struct Particle
{
    /// <summary>Index of the picture in the recipe. Meshes follow after the last picture.</summary>
    public int PictureIndex;
    public Vector3 Position, Velocity;

    /// <summary>Age and lifetime in seconds.</summary>
    public float Age, Life;

    /// <summary>Size without the factors of <see cref="ParticleRecipe.sizeOverLife"/>.</summary>
    public float Size;

    /// <summary>Angle in degrees, and rotation speed in degrees a second.</summary>
    public float Angle, Spin;

    /// <summary>Axis about which a mesh turns.</summary>
    public Vector3 Axis;

    /// <summary>Returns the size at the particle's current age.</summary>
    public readonly float SizeBy(ParticleRecipe recipe) => Size * Gradient.At(recipe.sizeOverLife, Age / Life);

    /// <summary>Returns the colour at the particle's current age.</summary>
    public readonly Color ColorBy(ParticleRecipe recipe) => Gradient.At(recipe.colorOverLife, Age / Life);

    public void Advance(float seconds, Vector3 gravity, float drag)
    {
        Age += seconds;
        // Half of the pull acts before the drag and half after it, and the way follows from the mean speed. So a few long frames
        // bring the particle as far as many short ones.
        var (before, pull) = (Velocity, gravity * seconds / 2);
        Velocity = (before + pull) * MathF.Exp(-drag * seconds) + pull;
        Position += (before + Velocity) / 2 * seconds;
        Angle += Spin * seconds;
    }
}
