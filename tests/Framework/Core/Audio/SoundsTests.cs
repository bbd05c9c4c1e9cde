using Framework.Tests.Model;
using Vrex;

namespace Framework.Tests.Core.Audio;

public sealed class SoundsTests : IDisposable
{
    readonly TemporaryFolder folder = new();
    readonly SavedGame game;
    readonly Recorder recorder;

    public SoundsTests()
    {
        game = new SavedGame(folder.Path).Start();
        recorder = new();
    }

    static DataBool Switch => ExtensionsBase.GetData<DataBool>(ReferenceType.Bools, "bools.settings.sound")!;

    public void Dispose()
    {
        game.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void SwitchingSoundOffAndOnRestoresTheVolumeOfEachSound()
    {
        var sounds = Services.Create();
        recorder.Listen(0.1);
        game.UI.Event(Message.ProfileLoaded);
        game.UI.Event(Message.ProfileLoaded);
        var loop = sounds.Play(Services.Tone, true)!;
        loop.Loop = true;
        loop.Volume = 0.5f;
        Assert.Equal(0.5, recorder.Loudness(), 0.01);

        Switch.Set(false);
        Assert.InRange(Ears.Step(recorder.Listen(0.2)), 0, Recorder.FullStep);
        sounds.Play(Services.Tone);
        sounds.Reaction(Message.SoundRequest, [Services.Tone]);
        Assert.Equal(0, recorder.Loudness());
        recorder.Listen(2);

        Switch.Set(true);
        Assert.InRange(Ears.Step(recorder.Listen(0.2)), 0, Recorder.FullStep);
        Assert.Equal(0.5, recorder.Loudness(), 0.01);
    }

    [Fact]
    public void FinishedSoundSourcesAreReusedUnlessKeptOrDestroyed()
    {
        var sounds = Services.Create();
        var first = sounds.Play(Services.Tone)!;
        var kept = sounds.Play(Services.Tone, true)!;
        recorder.Listen(2.5);
        Assert.False(first.Object.ActiveInScene);
        Assert.True(kept.Object.ActiveInScene);

        first.Loop = true;
        Assert.Same(first, sounds.Play(Services.Tone, new Vector3(1, 2, 3)));
        Assert.Equal((new Vector3(1, 2, 3), false), (first.Transform.Position, first.Loop));
        recorder.Listen(2.5);
        first.Transform.SetParent(new SceneObject("gone with the scene").Transform);
        Scene.Load("none");
        recorder.Listen(0.1);

        Assert.True(sounds.Play(Services.Tone).IsAlive());
        Assert.Same(kept, sounds.Play(Services.Tone, kept));
        recorder.Listen(2.5);
        Assert.True(kept.Object.ActiveInScene);
    }

    [Fact]
    public void AClipPlayedDirectlyUsesAPooledSoundSource()
    {
        var sounds = Services.Create();
        var source = sounds.Play(sounds.GetClip(Services.Tone), SoundMixer.Shot, new Vector3(1, 2, 3))!;
        Assert.Equal(new Vector3(1, 2, 3), source.Transform.Position);
        Assert.Equal(1, recorder.Loudness(), 0.01);
        recorder.Listen(2.5);

        Assert.Null(sounds.Play(clip: null));
        Assert.Same(source, sounds.Play(Services.Tone));
    }

    [Fact]
    public void ASoundIsNotRepeatedBeforeItsPauseIsOver()
    {
        var sounds = Services.Create();
        bool[] played = [.. new[] { 0, 0.3, 0.3, 0.3 }.Select(wait => { recorder.Listen(wait); return sounds.Play(Services.Seldom) != null; })];
        Assert.Equal([true, false, true, false], played);
        Assert.Null(sounds.Play(99));
    }

    [Fact]
    public void ANewSoundRequestStopsThePreviousOne()
    {
        var sounds = Services.Create();
        sounds.Reaction(Message.SoundRequest, [Services.Tone]);
        recorder.Listen(0.2);
        sounds.Reaction(Message.SoundRequest, [Services.Seldom]);
        Assert.Equal(1, recorder.Loudness(), 0.01);
        sounds.Reaction(Message.SoundRequest, [-1]);
        sounds.Reaction(Message.SoundRequest, [Services.Tone, true]);
        Assert.Equal(0, recorder.Loudness());
    }

    [Fact]
    public void VolumeOptionsSetTheLevelsOfTheMixer()
    {
        var options = new SceneObject("Options").Add<SavedOptions>();
        var sounds = Services.Create();
        recorder.Listen(0.1);
        double Level(string group = "effects") => Math.Round(Sound.Mixer.Group(group).Decibels, 2);
        Assert.Equal(-6.93, Level());

        options.Event(Message.OptionChanged, 1f, OptionType.BattleSound);
        Assert.Equal(0, Level());
        foreach (var least in new[] { 0.001f, 0, -1 })
        {
            options.Event(Message.OptionChanged, least, OptionType.BattleSound);
            Assert.Equal(-40, Level());
        }
        Assert.Equal(0, Level("interface"));

        options.Event(Message.OptionApply, OptionsGroupType.Sound, new Dictionary<OptionType, IOptionEntity> { [OptionType.BattleSound] = new OptionEntity { Type = OptionType.BattleSound, Value = new(0.5f, 1) } });
        Assert.Equal(-6.93, Level());
        Assert.True(sounds.IsAlive());
    }

    [Theory]
    [InlineData(OptionType.CommonSound, "effects interface", "music")]
    [InlineData(OptionType.MusicSound, "music", "effects interface")]
    public void EachSliderOfTheSettingsTurnsOnlyItsOwnSoundsDownToSilence(OptionType slider, string own, string others)
    {
        var sounds = Resources.Load<Template>("SystemInstantiator/Sounds")!.Create().Get<Sounds>()!;
        sounds.Reaction(Message.OptionChanged, [0f, slider]);
        Assert.All(own.Split(' '), group => Assert.InRange(Sound.Mixer.Group(group).Gain, 0, 1 / 65536f));
        Assert.All(others.Split(' '), group => Assert.Equal(1, Sound.Mixer.Group(group).Gain));
    }

    [Theory]
    [InlineData(1, "merge")]
    [InlineData(2, "sail")]
    [InlineData(3, "earn")]
    [InlineData(4, "buy")]
    [InlineData(5, "open-crate")]
    [InlineData(6, "exchange")]
    [InlineData(7, "claim")]
    [InlineData(8, "crate-lands")]
    [InlineData(9, "return")]
    [InlineData(11, "resource")]
    [InlineData(12, "click")]
    [InlineData(13, "place")]
    [InlineData(16, "remove")]
    public void EachSoundNumberHasItsSound(int id, string name)
    {
        var sounds = Resources.Load<Template>("SystemInstantiator/Sounds")!.Create().Get<ISounds>()!;
        Assert.Equal(name, sounds.GetClip(id)?.Name);
    }

    /// <summary>Options service that has already loaded its values when the sound service starts.</summary>
    sealed class SavedOptions : StaticBehaviour, IOptions
    {
        public override StaticType StaticType => StaticType.Options;
        public float GetValue(OptionType optionItemType) => 0.5f;
        public void RequestOptions(OptionsGroupType group) => Event(Message.OptionApply, OptionType.BattleSound, 0.5f);
    }
}
