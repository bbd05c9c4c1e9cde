using Engine.Synth;

namespace Engine.Tests;

public class MixerTests
{
    const float Hertz = 440, Height = 0.5f;

    readonly Mixer mixer = new();

    /// <summary>Returns a tone of whole periods, which can be repeated without a click.</summary>
    static RecordedClip Tone(double seconds, int rate = Mixer.Rate) => new("tone",
        [.. Enumerable.Range(0, (int)(seconds * rate)).Select(i => new Vector2(Height * MathF.Sin(2 * MathF.PI * Hertz * i / rate)))], rate);

    SoundVoice Play(SoundClip clip, string group = "effects", bool loop = false)
    {
        var voice = new SoundVoice(clip, mixer.Group(group)) { Loop = loop };
        mixer.Play(voice);
        return voice;
    }

    Vector2[] Hear(double seconds)
    {
        var samples = new float[SoundMath.Frames(seconds) * 2];
        for (var rest = samples.AsSpan(); !rest.IsEmpty; rest = rest[Math.Min(rest.Length, 882)..])
            mixer.Read(rest[..Math.Min(rest.Length, 882)]);
        return [.. samples.Chunk(2).Select(pair => new Vector2(pair[0], pair[1]))];
    }

    static double Level(Vector2[] sound) => Math.Round(Ears.Peak(sound), 1);

    [Fact]
    public void ChangingASoundWhileItPlaysCausesNoClick()
    {
        var changes = new Dictionary<string, Action<SoundVoice>>
        {
            ["stop"] = voice => voice.Stop(),
            ["pause"] = voice => voice.Pause(),
            ["mute"] = voice => voice.Volume = 0,
            ["louder"] = voice => voice.Volume = 1,
            ["jump"] = voice => voice.Time = 0.3007f,
            ["pan"] = voice => voice.Pan = 1,
            ["pitch"] = voice => voice.Pitch = 0.9f,
            ["group"] = voice => voice.Group.Decibels = -40,
            ["master"] = _ => mixer.Master.Decibels = -80,
            ["device"] = _ => mixer.IsMuted = true,
        };
        foreach (var (name, change) in changes)
        {
            mixer.Master.Decibels = mixer.Group("effects").Decibels = 0;
            mixer.IsMuted = false;
            var voice = Play(Tone(1), loop: true);
            voice.Volume = 0.7f;
            Hear(0.1003);
            var usual = Ears.Step(Hear(0.1));
            change(voice);
            AssertSmooth(name, usual);
            voice.Pause();
            Hear(0.2);
            voice.Resume();
            AssertSmooth(name + ", then on again", usual);
            voice.Stop();
            Hear(0.2);
        }

        void AssertSmooth(string change, float usual)
        {
            var step = Ears.Step(Hear(0.2));
            Assert.True(step < usual * 1.5, $"{change}: a step of {step}, usually {usual}");
        }
    }

    [Theory]
    [InlineData(Mixer.Rate, 1)]
    [InlineData(Mixer.Rate, 1.37f)]
    [InlineData(48000, 1)]
    public void ALoopingSoundHasNoGap(int rate, float pitch)
    {
        var voice = Play(Tone(0.1, rate), loop: true);
        voice.Pitch = pitch;
        Hear(0.05);
        var sound = Hear(1);
        var steady = 2 * MathF.PI * Hertz * pitch / Mixer.Rate * Height / 2 * MathF.Sqrt(2);
        Assert.InRange(Ears.Step(sound), steady * 0.98, steady * 1.02);
        Assert.InRange(Ears.Cents(sound, 0, Hertz * pitch), -2, 2);
    }

    [Fact]
    public void AFadeIsSmooth()
    {
        var voice = Play(new RecordedClip("level", [.. Enumerable.Repeat(Vector2.One, Mixer.Rate)]), loop: true);
        Hear(0.1);
        var largest = 0f;
        for (var frame = 60; frame >= 0; frame--)
        {
            voice.Volume = frame / 60f;
            largest = Math.Max(largest, Ears.Step(Hear(1 / 60.0)));
        }
        Assert.InRange(largest, 0, 0.0001f);
    }

    [Fact]
    public void TheVolumeOfAGroupAppliesToTheSoundsInIt()
    {
        Play(Tone(1), "music", loop: true);
        Hear(0.1);
        var full = Level(Hear(0.1));
        double After(Action change)
        {
            change();
            Hear(0.1);
            return Math.Round(Level(Hear(0.1)) - full, 1);
        }
        Assert.Equal(0, After(() => mixer.Group("effects").Decibels = -10));
        Assert.Equal(-10, After(() => mixer.Group("music").Decibels = -10));
        Assert.Equal(-16, After(() => mixer.Group("master").Decibels = -6));
        Assert.InRange(After(() => mixer.IsMuted = true), double.NegativeInfinity, -100);
        Assert.Equal(-16, After(() => mixer.IsMuted = false));
    }

    [Fact]
    public void ASoundEndsAtTheSameTimeWhetherItIsMixedOrSkipped()
    {
        foreach (var pass in new Action<float>[] { seconds => Hear(seconds), mixer.Skip })
        {
            var voice = Play(Tone(1));
            voice.Pitch = 2;
            pass(0.2f);
            Assert.InRange(voice.Time, 0.39, 0.42);
            voice.Pause();
            pass(0.2f);
            var paused = voice.Time;
            pass(3);
            Assert.Equal((paused, false), (voice.Time, voice.IsPlaying));
            voice.Resume();
            voice.Time = 0.8f;
            Assert.Equal(0.8f, voice.Time);
            pass(0.05f);
            Assert.True(voice.IsPlaying);
            pass(0.2f);
            Assert.False(voice.IsPlaying);
        }
    }

    [Fact]
    public void OneSoundWithMusicStaysBelowMinus6DecibelsAndTenDoNotClip()
    {
        var music = new Vector2[Mixer.Rate * 12];
        new MusicSynthesizer(Recipes.All<MusicRecipe>("music").Single(piece => piece.Name == "fast").Recipe, Recipes.Orchestra).Read(music);
        var fanfare = Recipes.All<SoundRecipe>("sounds").Single(sound => sound.Name == "level-up").Recipe.Render(Recipes.Orchestra).Frames;
        Play(new RecordedClip("fast", music), "music", loop: true);
        for (var i = 0; i < 10; i++)
        {
            Play(new RecordedClip("fanfare", fanfare));
            Assert.InRange(Ears.Peak(Hear(2.2)), -20, -6);
        }
        for (var i = 0; i < 10; i++) Play(new RecordedClip("fanfare", fanfare));
        Assert.InRange(Ears.Peak(Hear(2.2)), -6, -0.9);
    }

    [Fact]
    public void EqualSoundsInOneMomentAreAsLoudAsTheLoudestOfThem()
    {
        var crate = Tone(0.5);
        Play(crate).Volume = 0.5f;
        Hear(0.02);
        foreach (var volume in new[] { 0.2f, 1, 1, 0.7f }) Play(crate).Volume = volume;
        Hear(0.1);
        var together = Level(Hear(0.1));
        Hear(1);
        Play(crate);
        Hear(0.1);
        Assert.Equal(Level(Hear(0.1)), together);

        Play(crate);
        Assert.InRange(Level(Hear(0.1)), together + 3, together + 6);
        Hear(1);
        for (var i = 0; i < 2; i++) Play(crate, loop: true);
        Assert.InRange(Level(Hear(0.1)), together + 3, together + 6);
    }

    [Fact]
    public void MixingAllocatesNoMemory()
    {
        for (var i = 0; i < 10; i++) Play(Tone(0.1), loop: true).Pitch = 1 + i / 10f;
        var samples = new float[1024];
        mixer.Read(samples);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++) mixer.Read(samples);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }
}
