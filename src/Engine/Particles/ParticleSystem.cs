using System.Numerics;

namespace Engine;

/// <summary>The particles of one effect: when they come, how they fly and when they go. Whoever has it draws them.</summary>
sealed class ParticleSystem
{
    const float Degree = MathF.PI / 180;

    Particle[] flying = new Particle[16];
    int count;
    float roundTime, due;
    bool sending, burstIsDue;

    /// <summary>What it was last told to play.</summary>
    internal ParticleRecipe Recipe { get; private set; } = null!;

    internal bool IsPlaying => sending || count > 0;

    /// <summary>The oldest first.</summary>
    internal ReadOnlySpan<Particle> Alive => flying.AsSpan(0, count);

    /// <summary>How many of the particles come; each is drawn over the others, which is hard for a weak machine.</summary>
    static float Share => Display.Quality switch { Quality.Low => 0.3f, Quality.Medium => 0.6f, _ => 1 };

    /// <summary>The first particles come with the next advance.</summary>
    internal void Play(ParticleRecipe? recipe)
    {
        Clear();
        if (recipe == null) return;
        Recipe = recipe;
        sending = true;
        burstIsDue = true;
        roundTime = 0;
        due = 0;
    }

    internal void Stop() => sending = false;

    internal void Clear() => (sending, count) = (false, 0);

    internal void Advance(float seconds, in EmissionSource emissionSource)
    {
        Move(seconds, emissionSource.Down);
        if (sending) Send(seconds, emissionSource);
    }

    /// <summary>Those that are left keep their order, or they would flicker where they overlap.</summary>
    void Move(float seconds, Vector3 down)
    {
        var kept = 0;
        foreach (ref var particle in flying.AsSpan(0, count))
        {
            particle.Advance(seconds, down * Recipe.gravity, Recipe.drag);
            if (particle.Age < particle.Life) flying[kept++] = particle;
        }
        count = kept;
    }

    void Send(float seconds, in EmissionSource emissionSource)
    {
        for (var i = 0; burstIsDue && i < Recipe.burst * Share; i++) Add(emissionSource, back: 0);
        burstIsDue = false;

        // A stream is spread over the way that the nozzle has come, or a fast one would leave heaps.
        var more = Recipe.rate * Share * seconds;
        for (due += more; due >= 1; due--) Add(emissionSource, back: (due - 1) / more);

        roundTime += seconds;
        if (roundTime >= Recipe.duration)
        {
            sending = Recipe.loops;
            burstIsDue = true;
            roundTime = 0;
        }
    }

    void Add(in EmissionSource emissionSource, float back)
    {
        if (count == flying.Length) Array.Resize(ref flying, count * 2);
        var place = Recipe.area * new Vector3(Around(1), Around(1), Around(1));
        flying[count++] = new()
        {
            PictureIndex = GameRandom.Source.Next(Recipe.pictures.Length + Recipe.meshes.Length),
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

    /// <summary>Any direction of a cone round x, each as likely as the other.</summary>
    static Vector3 InCone(float degrees)
    {
        var along = Between(new(MathF.Cos(Math.Min(degrees / 2, 180) * Degree), 1));
        var (sin, cos) = MathF.SinCos(Around(MathF.Tau));
        var aside = MathF.Sqrt(Math.Max(1 - along * along, 0));
        return new(along, aside * cos, aside * sin);
    }

    static Quaternion Turn(Vector3 axis, float degrees) => Quaternion.CreateFromAxisAngle(axis, degrees * Degree);
    static float Around(float width) => width * (GameRandom.Source.NextSingle() - 0.5f);
    static float Between(Vector2 limits) => float.Lerp(limits.X, limits.Y, GameRandom.Source.NextSingle());
}

/// <summary>Where particles come from, as the space in which they fly sees it.</summary>
/// <param name="Movement">How it has moved since the last advance.</param>
readonly record struct EmissionSource(Matrix4x4 ToSystem, Vector3 Down, Vector3 Movement = default)
{
    /// <summary>For particles that go, turn and fall with their object.</summary>
    internal static readonly EmissionSource Local = new(Matrix4x4.Identity, -Vector3.UnitY);
}

/// <summary>One thing that flies.</summary>
struct Particle
{
    /// <summary>Which of the recipe's pictures it shows; the meshes are counted after them.</summary>
    public int PictureIndex;
    public Vector3 Position, Velocity;
    public float Age, Life, Size, Angle, Spin;

    /// <summary>About which it turns, if it is a mesh.</summary>
    public Vector3 Axis;

    public readonly float SizeBy(ParticleRecipe recipe) => Size * Gradient.At(recipe.sizeOverLife, Age / Life);
    public readonly Color ColorBy(ParticleRecipe recipe) => Gradient.At(recipe.colorOverLife, Age / Life);

    public void Advance(float seconds, Vector3 gravity, float drag)
    {
        Age += seconds;
        Velocity = Velocity * MathF.Exp(-drag * seconds) + gravity * seconds;
        Position += Velocity * seconds;
        Angle += Spin * seconds;
    }
}
