using Engine.Synth;

namespace Engine;

/// <summary>
/// A sound made from a recipe, each time in another take. The take that comes next is rendered ahead on a worker, the
/// first one while the game loads, if anybody will hear it.
/// </summary>
sealed class SoundEffect : SoundClip
{
    readonly SoundRecipe recipe;
    readonly Orchestra orchestra;
    readonly int step;
    readonly Dictionary<int, SoundEffect> steps;
    readonly Task<Clip>?[] takes;
    int next;

    public SoundEffect(string name, SoundRecipe recipe, Orchestra orchestra) : this(name, recipe, orchestra, 0, []) { }

    SoundEffect(string name, SoundRecipe recipe, Orchestra orchestra, int step, Dictionary<int, SoundEffect> steps) : base(name)
    {
        (this.recipe, this.orchestra, this.step, this.steps) = (recipe, orchestra, step, steps);
        takes = new Task<Clip>[recipe.Takes];
        steps[step] = this;
        if (Sound.IsHeard) Take(0);
    }

    public override SoundClip AtStep(int step) =>
        steps.TryGetValue(step, out var effect) ? effect : new SoundEffect(Name, recipe, orchestra, step, steps);

    internal override ISoundStream Open()
    {
        var take = Take(next);
        next = (next + 1) % takes.Length;
        Take(next);
        return new ClipStream(take);
    }

    Task<Clip> Take(int take) => takes[take] ??= Task.Run(() => Render(take));

    Clip Render(int take)
    {
        try
        {
            return recipe.Render(orchestra, step, take);
        }
        catch (Exception error)
        {
            Log.Error(error, this);
            return new Clip([]);
        }
    }
}
