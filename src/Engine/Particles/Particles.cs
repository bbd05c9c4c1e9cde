using System.Numerics;

namespace Engine;

/// <summary>
/// Plays an effect of particles at its place among the widgets: above those before it, below those after it.
/// A pooled object needs no further care: it begins anew whenever it is switched on.
/// </summary>
public sealed class Particles : Widget
{
    const float Degree = MathF.PI / 180;

    Particle[] flying = new Particle[16];
    int count;
    float roundTime, due;
    bool sending;

    public Particles() => CatchesPointer = false;

    public ParticleRecipe? Recipe { get; set; }

    /// <summary>Whether it begins by itself each time it is switched on.</summary>
    public bool PlayOnStart { get; set; } = true;

    /// <summary>The object goes when the last particle has gone.</summary>
    public bool DestroyAtEnd { get; set; }

    /// <summary>Particles still come or fly.</summary>
    public bool IsPlaying => sending || count > 0;

    /// <summary>How many of the particles come; each is drawn over the others, which is hard for a weak machine.</summary>
    static float Share => Display.Quality switch { Quality.Low => 0.3f, Quality.Medium => 0.6f, _ => 1 };

    /// <summary>Begins anew; what still flies from the last time is gone.</summary>
    public void Play()
    {
        count = 0;
        if (Recipe != null) BeginRound();
    }

    /// <summary>No more come; those that fly end as they would have.</summary>
    public void Stop() => sending = false;

    protected override void OnEnabled()
    {
        if (PlayOnStart) Play();
    }

    protected override void OnDisabled()
    {
        sending = false;
        count = 0;
    }

    protected override void OnFrame()
    {
        if (!IsPlaying || Recipe == null) return;
        Move(Recipe, Clock.Delta);
        if (sending) Send(Recipe, Clock.Delta);
        if (!IsPlaying && DestroyAtEnd) Object.Destroy();
    }

    public override void Draw(Painter painter)
    {
        if (Recipe == null) return;
        var toWindow = painter.ToWindow;
        painter.AddsLight = Recipe.additive;
        for (var i = 0; i < count; i++) Draw(painter, Recipe, in flying[i], toWindow);
        painter.AddsLight = false;
    }

    /// <summary>The matrix does the stretching, so that all sizes share one picture.</summary>
    void Draw(Painter painter, ParticleRecipe recipe, in Particle particle, Matrix3x2 toWindow)
    {
        var size = particle.Picture.Size;
        var scale = particle.Size * Along(recipe.sizeOverLife, particle.Progress) / size.X;
        painter.ToWindow = Matrix3x2.CreateScale(scale) * Matrix3x2.CreateRotation(particle.Angle * Degree) * Matrix3x2.CreateTranslation(particle.Place) * toWindow;
        painter.Draw(particle.Picture, new(-size / 2, size), Color * Along(recipe.colorOverLife, particle.Progress));
    }

    void BeginRound()
    {
        sending = true;
        (roundTime, due) = (0, 0);
        for (var i = 0; i < Recipe!.burst * Share; i++) Add(Recipe);
    }

    void Send(ParticleRecipe recipe, float seconds)
    {
        roundTime += seconds;
        for (due += recipe.rate * Share * seconds; due >= 1; due--) Add(recipe);
        if (roundTime < recipe.duration) return;
        if (recipe.loops) BeginRound();
        else sending = false;
    }

    void Move(ParticleRecipe recipe, float seconds)
    {
        for (var i = count - 1; i >= 0; i--)
        {
            flying[i].Advance(seconds, recipe.gravity, recipe.drag);
            if (flying[i].Age >= flying[i].Life) Remove(i);
        }
    }

    /// <summary>The others keep their order, or they would flicker where they overlap.</summary>
    void Remove(int index)
    {
        count--;
        Array.Copy(flying, index + 1, flying, index, count - index);
    }

    void Add(ParticleRecipe recipe)
    {
        if (count == flying.Length) Array.Resize(ref flying, count * 2);
        var heading = (recipe.direction + recipe.spread * (Dice.Source.NextSingle() - 0.5f)) * Degree;
        flying[count++] = new()
        {
            Picture = recipe.pictures[Dice.Source.Next(recipe.pictures.Length)],
            Place = recipe.area * new Vector2(Dice.Source.NextSingle() - 0.5f, Dice.Source.NextSingle() - 0.5f),
            Velocity = new Vector2(MathF.Cos(heading), MathF.Sin(heading)) * Between(recipe.speed),
            Life = Between(recipe.life), Size = Between(recipe.size), Angle = Between(recipe.angle), Spin = Between(recipe.spin),
        };
    }

    static float Between(Vector2 limits) => limits.X + (limits.Y - limits.X) * Dice.Source.NextSingle();

    static float Along(float[] values, float progress)
    {
        var (index, beyond) = Step(values.Length, progress);
        return beyond == 0 ? values[index] : values[index] + (values[index + 1] - values[index]) * beyond;
    }

    static Color Along(Color[] values, float progress)
    {
        var (index, beyond) = Step(values.Length, progress);
        return beyond == 0 ? values[index] : Color.Lerp(values[index], values[index + 1], beyond);
    }

    /// <summary>The last value passed, and how far it is to the next one.</summary>
    static (int Index, float Beyond) Step(int length, float progress)
    {
        var at = Math.Clamp(progress, 0, 1) * (length - 1);
        return ((int)at, at - (int)at);
    }
}

/// <summary>One thing that flies, seen from the object that sent it out.</summary>
struct Particle
{
    public Picture Picture;
    public Vector2 Place, Velocity;
    public float Age, Life, Size, Angle, Spin;

    public readonly float Progress => Age / Life;

    public void Advance(float seconds, float gravity, float drag)
    {
        Age += seconds;
        Velocity *= MathF.Exp(-drag * seconds);
        Velocity.Y -= gravity * seconds;
        Place += Velocity * seconds;
        Angle += Spin * seconds;
    }
}
