using Vrex;

namespace Framework.Tests.Core.Audio;

public sealed class SoundEventsTests : IDisposable
{
    const string Main = """
        { "name": "main", "settingsList": [
          { "id": "step", "soundEvent": { "kind": "SoundEventVolume", "volume": { "min": 0.5, "max": 0.6 }, "output":
            { "kind": "SoundEventRandomPitch", "output": { "kind": "SoundEventOneShot", "soundId": 1 } } } }
        ] }
        """;

    readonly Play play = new(("sound/containers/sounds.containers.main.json", Main));
    readonly Recorder recorder = new();
    readonly Sounds sounds = Services.Create();

    static SoundEventOneShot Tone => new() { soundId = Services.Tone };

    public void Dispose() => play.Dispose();

    [Fact]
    public void ASoundEventFromAFilePlaysAtThePositionWithItsVolumeAndPitch()
    {
        var source = new SoundGetter { soundId = "step" }.Play(new Vector3(3, 2, 1))!;
        Assert.Equal(new Vector3(3, 2, 1), source.Transform.Position);
        Assert.InRange(source.Volume, 0.5, 0.6);
        Assert.InRange(source.Pitch, 0.95, 1.05);

        Assert.Null(new SoundGetter { soundId = "jump" }.Play());
        Assert.Null(new SoundGetter { containerPath = "none" }.Play());
        Assert.Equal(["main event 'jump' is not found!", "Container is null, sound/containers/none"], play.Errors);
    }

    [Fact]
    public void ASoundListPlaysInOrderAndARandomListAvoidsRecentSounds()
    {
        var played = new List<int>();
        List<SoundEventBase> events = [.. Enumerable.Range(0, 3).Select(number => new Noted(() => played.Add(number)))];
        string Play(SoundEventBase list, int times)
        {
            played.Clear();
            for (var i = 0; i < times; i++) list.Play();
            return string.Concat(played);
        }
        Assert.Equal("0120", Play(new SoundEventList { events = events }, 4));

        var random = Play(new SoundEventRandomList { events = events, uniqueRandomElementsCount = 3 }, 60);
        Assert.All(Enumerable.Range(0, 58), i => Assert.Equal(3, random.Substring(i, 3).Distinct().Count()));
        Assert.Equal(60, Play(new SoundEventRandomList { events = events, uniqueRandomElementsCount = 9 }, 60).Length);
        Assert.Equal("00", Play(new SoundEventRandomList { events = events[..1], uniqueRandomElementsCount = 2 }, 2));
    }

    [Fact]
    public void ASoundEventIsSilentWhenTooFarTooSoonOrByChance()
    {
        new SceneObject("ears").Add<SoundListener>();
        var near = new SoundEventListenerDistance { output = Tone };
        Assert.Null(near.Play(new Vector3(50.5f, 0, 0)));
        Assert.NotNull(near.Play(new Vector3(50, 0, 0)));

        Assert.Null(new SoundEventProbability { output = Tone, probability = 0 }.Play());
        Assert.NotNull(new SoundEventProbability { output = Tone }.Play());

        Clock.SetNow(DateTime.UnixEpoch.AddYears(50));
        var seldom = new SoundEventTimeAccess { output = Tone };
        bool[] heard = [.. new[] { 0, 0.1, 0.1 }.Select(wait => { recorder.Listen(wait); return seldom.Play() != null; })];
        Assert.Equal([true, false, true], heard);
        Assert.Empty(play.Errors);
    }

    [Fact]
    public void ADelayAppliesToEachSoundSeparately()
    {
        var late = new SoundEventDelay { output = Tone, delay = new(1.5f, 1.5f) };
        late.Play();
        recorder.Listen(0.5);
        late.Play();
        Assert.Equal(0, recorder.Loudness(), 0.01);
        recorder.Listen(0.9);
        Assert.Equal(1, recorder.Loudness(), 0.01);
        recorder.Listen(0.3);
        Assert.Equal(2, recorder.Listen(0.1).Max(frame => frame.X) / Recorder.FullLevel, 0.3);
    }

    [Fact]
    public void ASoundOfAnObjectFadesOutWhenTheObjectIsDestroyed()
    {
        var player = new SceneObject("player").Add<SoundEventPlayer>(player => player.soundEvent = new SoundEventRepeater { output = new SoundEventLoop { output = Tone } });
        recorder.Listen(0.1);
        player.Reaction(Message.ProfileLoaded, []);
        Assert.Equal(1, recorder.Loudness(), 0.01);

        player.Object.Destroy();
        recorder.Listen(0.25);
        Assert.InRange(Ears.Step(recorder.Listen(0.3)), 0.005, Recorder.FullStep);
        Assert.Equal(0, recorder.Loudness());
        recorder.Listen(2);
        Assert.Equal(0, recorder.Loudness());
        Assert.True(sounds.IsAlive());
    }

    sealed class Noted(Action played) : SoundEventBase
    {
        public override SoundSource? Play(params object?[] parameters)
        {
            played();
            return null;
        }
    }
}
