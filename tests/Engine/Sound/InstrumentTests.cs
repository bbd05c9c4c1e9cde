using Engine.Synth;

namespace Engine.Tests;

public class InstrumentTests
{
    [Theory]
    [InlineData("marimba", "C4", "C6")]
    [InlineData("kalimba", "C4", "C6")]
    [InlineData("bell", "G5", "C6")]
    [InlineData("ukulele", "G3", "C6")]
    [InlineData("harp", "G3", "C6")]
    [InlineData("bass", "G1", "C3")]
    [InlineData("flute", "C4", "C6")]
    [InlineData("accordion", "C3", "C6")]
    [InlineData("horn", "C3", "C6")]
    public void AnInstrumentIsInTuneAtBothEndsOfItsRange(string name, string lowest, string highest)
    {
        foreach (var note in new[] { lowest, highest })
        {
            var hertz = Pitch.Hertz(Pitch.Parse(note));
            Assert.InRange(Ears.Cents(Play(name, hertz, 1), 4000, hertz), -3, 3);
        }
    }

    [Theory]
    [InlineData("accordion")]
    [InlineData("horn")]
    public void HighNotesOfBlownInstrumentsHaveNoFalseTones(string name) =>
        Assert.InRange(Ears.BetweenHarmonics(Play(name, 1867, 1), 4000, 1867), -200, -60);

    /// <summary>A click could come from the end of the repeated wave, or from the moment when the string is stopped.</summary>
    [Theory]
    [InlineData("harp", "G3")]
    [InlineData("ukulele", "G3")]
    [InlineData("bass", "G1")]
    public void APluckedStringDoesNotClick(string name, string note)
    {
        for (uint seed = 1; seed <= 8; seed++)
        {
            var sound = Play(name, Pitch.Hertz(Pitch.Parse(note)), 0.3, seed);
            Assert.InRange(Ears.Corner(sound) / Ears.Step(sound), 0, 0.9);
        }
    }

    [Fact]
    public void EveryInstrumentFallsSilentAfterItsNote()
    {
        foreach (var name in Recipes.Orchestra.Names)
        {
            var end = Ears.Peak(Play(name, Pitch.MiddleC, 0.2).AsSpan()[^100..]);
            Assert.True(end < -60, $"{name} ends at {end} dB");
        }
    }

    static Vector2[] Play(string name, double hertz, double seconds, uint seed = 1)
    {
        var noteEvent = new NoteEvent(0, 0, 60, new Note(hertz, seconds, 0.7f, seed));
        var sound = new Vector2[SoundMath.SampleRate * 6];
        new Sequencer(new Score([Recipes.Orchestra.CreateTrack(name, new TrackRecipe { Voice = name })], [noteEvent], 0, new ReverbRecipe())).Read(sound);
        return sound;
    }
}
