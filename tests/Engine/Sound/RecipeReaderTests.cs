using Engine.Synth;

namespace Engine.Tests;

public class RecipeReaderTests
{
    [Fact]
    public void EverySoundHasTheLoudnessOfItsRecipeAndEndsInSilence()
    {
        Recipes.All<SoundRecipe>("sounds").AsParallel().ForAll(sound =>
        {
            var (name, recipe) = sound;
            for (var take = 0; take < recipe.Takes; take++)
            {
                var soundBuffer = recipe.Render(Recipes.Orchestra, 0, take);
                Assert.True(Math.Abs(Loudness.OfSound(soundBuffer.Frames) - recipe.Loudness) < 1, $"{name} {take}: {Loudness.OfSound(soundBuffer.Frames)} LUFS");
                Assert.True(Ears.Peak(soundBuffer.Frames) <= -5.9, $"{name} {take} peaks at {Ears.Peak(soundBuffer.Frames)} dB");
                var end = Ears.Peak(soundBuffer.Frames.AsSpan()[^4..]);
                if (recipe.Loop == 0) Assert.True(end < -80, $"{name} {take} ends with a click of {end} dB");
            }
        });
    }

    [Fact]
    public void ASoundGetsBrighterWithEachStep()
    {
        var recipe = Recipes.All<SoundRecipe>("sounds").Single(sound => sound.Name == "merge").Recipe;
        double Brightness(int step) => Spectrum.Centre(Spectrum.Average(recipe.Render(Recipes.Orchestra, step).Frames, 4096));
        Assert.InRange(Brightness(9), Brightness(0) * 1.5, double.MaxValue);
        Assert.InRange(Brightness(10), Brightness(0) * 1.02, Brightness(9));
    }

    [Fact]
    public void EveryLoopingSoundRepeatsWithoutAClick()
    {
        foreach (var (name, recipe) in Recipes.All<SoundRecipe>("sounds").Where(sound => sound.Recipe.Loop > 0))
        {
            var frames = recipe.Render(Recipes.Orchestra).Frames;
            float Step(int i) => (frames[i] - frames[(i + frames.Length - 1) % frames.Length]).Length();
            var usual = Enumerable.Range(1, frames.Length - 1).Max(Step);
            Assert.True(Step(0) <= usual, $"{name} begins again with a step of {Step(0)}, usually at most {usual}");
        }
    }
}
