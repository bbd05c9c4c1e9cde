using Engine.Synth;

namespace Engine;

/// <summary>
/// A sound effect generated from a recipe, in several slightly different versions that are played
/// in turn. The next version is rendered in advance in the background, the first one while the game
/// loads. Without a sound device, nothing is rendered and only the length is calculated.
/// </summary>
sealed class SoundEffect : SoundClip
{
    readonly SoundRecipe recipe;
    readonly InstrumentBank instrumentBank;
    readonly int step;
    readonly Dictionary<int, SoundEffect> steps;
    readonly Task<SoundBuffer>?[] takes;
    readonly int?[] lengths;
    int next;

    public SoundEffect(string name, SoundRecipe recipe, InstrumentBank instrumentBank) : this(name, recipe, instrumentBank, 0, []) { }

    SoundEffect(string name, SoundRecipe recipe, InstrumentBank instrumentBank, int step, Dictionary<int, SoundEffect> steps) : base(name)
    {
        this.recipe = recipe;
        this.instrumentBank = instrumentBank;
        this.step = step;
        this.steps = steps;
        takes = new Task<SoundBuffer>[recipe.Takes];
        lengths = new int?[recipe.Takes];
        steps[step] = this;
        if (Sound.HasOutput) Take(0);
    }

    public override SoundClip AtStep(int step) =>
        steps.TryGetValue(step, out var effect) ? effect : new SoundEffect(Name, recipe, instrumentBank, step, steps);

    internal override ISoundStream Open()
    {
        var take = next;
        next = (next + 1) % takes.Length;
        if (Sound.HasOutput) _ = (Take(take), Take(next));
        return new ClipStream(() => Take(take), () => Length(take), recipe.Loop > 0);
    }

    Task<SoundBuffer> Take(int take) => takes[take] ??= Render(take);
    int Length(int take) => lengths[take] ??= Measure(take);

    // Separate from the two methods before: these are called in every frame, and would allocate memory for the lambda's variables each time.
    Task<SoundBuffer> Render(int take) => Task.Run(() => Try(() => recipe.Render(instrumentBank, step, take)) ?? new SoundBuffer([]));
    int Measure(int take) => Try(() => recipe.Length(instrumentBank, step, take));

    /// <summary>Runs a part of the recipe. If it fails, the error is logged and the sound stays silent.</summary>
    T? Try<T>(Func<T> work)
    {
        try
        {
            return work();
        }
        catch (Exception error)
        {
            Log.Error(error, this);
            return default;
        }
    }
}
