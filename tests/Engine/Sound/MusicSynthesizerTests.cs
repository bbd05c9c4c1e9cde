using Engine.Synth;

namespace Engine.Tests;

public class MusicSynthesizerTests
{
    static readonly MusicRecipe duet = new()
    {
        Tempo = 120,
        Players = new()
        {
            ["lead"] = new() { Voice = "flute" },
            ["strings"] = new() { Voice = "ukulele", Plays = PartRole.Chords, From = "G3" },
            ["drum"] = new() { Voice = "conga", Plays = PartRole.Beats, From = "G3" },
        },
        Phrases = new() { ["tune"] = "c2 d2 e2 g2" },
        Sections = new() { ["all"] = new() { ["chords"] = "C | F G7", ["lead"] = "tune tune-1", ["strings"] = "v-v^-^v^", ["drum"] = "x.x.x.xx" } },
        Form = "all",
    };

    [Fact]
    public void MusicIsTheSameWhateverTheSizeOfThePartsThatAreRead()
    {
        var whole = new Vector2[SoundMath.SampleRate * 6];
        var portions = new Vector2[SoundMath.SampleRate * 6];
        new MusicSynthesizer(duet, Recipes.Orchestra).Read(whole);
        var musicSynthesizer = new MusicSynthesizer(duet, Recipes.Orchestra);
        for (int i = 0, size = 1; i < portions.Length; i += size, size = Math.Min(size * 3 % 1999 + 1, portions.Length - i))
            musicSynthesizer.Read(portions.AsSpan(i, size));
        Assert.Equal(whole, portions);
    }

    [Fact]
    public void MusicRepeatsWithoutAClick()
    {
        var loop = Arranger.Arrange(duet, Recipes.Orchestra).Loop;
        var sound = new Vector2[loop * 3];
        new MusicSynthesizer(duet, Recipes.Orchestra).Read(sound);
        var difference = Enumerable.Range(0, loop).Max(i => (sound[loop + i] - sound[2 * loop + i]).Length());
        Assert.InRange(difference, 0, 0.002f);
        Assert.InRange((sound[loop] - sound[loop - 1]).Length(), 0, 0.02f);
    }

    [Fact]
    public void AllPiecesOfMusicAreEquallyLoud()
    {
        Recipes.All<MusicRecipe>("music").AsParallel().ForAll(music =>
        {
            var (name, piece) = music;
            var sound = new Vector2[Arranger.Arrange(piece, Recipes.Orchestra).Loop];
            new MusicSynthesizer(piece, Recipes.Orchestra).Read(sound);
            Assert.True(Math.Abs(Loudness.OfMusic(sound) + 18) < 0.7, $"{name}: {Loudness.OfMusic(sound)} LUFS");
            Assert.True(Ears.Peak(sound) <= -5.9, $"{name} peaks at {Ears.Peak(sound)} dB");
        });
    }
}
