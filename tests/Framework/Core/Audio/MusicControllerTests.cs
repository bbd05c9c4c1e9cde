using Framework.Tests.Model.Economy;
using Framework.Tests.Model.Progression;
using Vrex;

namespace Framework.Tests.Core.Audio;

public sealed class MusicControllerTests : IDisposable
{
    readonly TemporaryFolder folder = new();
    readonly Model.SavedGame game;

    public MusicControllerTests() => game = new Model.SavedGame(folder.Path).Start();

    public void Dispose()
    {
        game.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void ChangingThePageFadesToItsMusicWithoutAClick()
    {
        var recorder = new Recorder();
        var music = Create<MusicControllerSetPage>(music => music.settingsPages = [new(), new() { page = Page.Shop }, new() { page = Page.Battle, music = "fast" }]);
        recorder.Listen(0.1);
        foreach (var page in new[] { Page.Base, Page.Shop, Page.Battle, Page.Base, Page.Battle, Page.Settings })
        {
            game.UI.Event(Message.SetPage, page);
            var heard = recorder.Listen(0.4);
            // During a fade two tracks play the same tone, so their steps add up.
            Assert.InRange(Ears.Step(heard), 0, Recorder.FullStep * 2);
            Assert.InRange(Ears.Peak(heard[^4410..]), -20, double.MaxValue);
        }
        recorder.Listen(2);
        Assert.Equal([false, true, false], Playing(music));
        Assert.Equal(1, recorder.Loudness(), 0.01);

        music.Play("nowhere");
        Assert.Equal("placement 'nowhere' was not found", game.Errors.Last());
        Assert.Equal([false, true, false], Playing(music));
    }

    [Fact]
    public void MusicThatFadesOutEndsDuringAPause()
    {
        var recorder = new Recorder();
        var music = Create<MusicController>();
        recorder.Listen(0.1);
        music.Play("menu");
        recorder.Listen(1);
        music.Play("fast");
        Clock.IsPaused = true;
        recorder.Listen(2.5);
        Assert.Equal([false, true, false], Playing(music));
        Assert.Equal(1, recorder.Loudness(), 0.01);
    }

    [Fact]
    public void SwitchingMusicOffAndOnResumesTheMusicOfTheCurrentPlace()
    {
        var recorder = new Recorder();
        var music = Create<MusicController>();
        recorder.Listen(0.1);
        music.Play("menu");
        recorder.Listen(1);
        game.UI.Event(Message.ProfileLoaded);
        var musicSwitch = ExtensionsBase.GetData<DataBool>(ReferenceType.Bools, "bools.settings.music")!;
        Assert.Equal(1, recorder.Loudness(), 0.01);

        musicSwitch.Set(false);
        Assert.InRange(Ears.Step(recorder.Listen(0.1)), 0, Recorder.FullStep);
        music.Play("fast");
        recorder.Listen(3);
        Assert.Equal(0, recorder.Loudness());

        musicSwitch.Set(true);
        Assert.Equal([false, true, false], Playing(music));
        Assert.Equal(1, recorder.Loudness(), 0.01);
    }

    [Fact]
    public void FastMusicPlaysWhileABoostIsActive()
    {
        game.Dispose();
        using var market = new Market(() => [Boosts.Make()]);
        var recorder = new Recorder();
        var music = Create<MusicControllerBase>(music => music.bonusId = Boosts.Earning);
        music.Reaction(Message.ProfileLoaded, []);
        music.Reaction(Message.ProfileLoaded, []);
        recorder.Listen(3);
        Assert.Equal([false, false, true], Playing(music));

        Boosts.Boost.Activate();
        recorder.Listen(3);
        Assert.Equal([false, true, false], Playing(music));

        var changes = 0;
        Boosts.Boost.OnChangedItem += () => changes++;
        Clock.SetNow(Clock.Now.AddSeconds(600));
        recorder.Listen(3);
        Assert.Equal([false, false, true], Playing(music));
        Assert.Equal(1, changes);
    }

    static bool[] Playing(MusicController music) => [.. music.settings.Select(setting => setting.source.IsPlaying)];

    static T Create<T>(Action<T>? prepare = null) where T : MusicController, new()
    {
        Services.Create();
        return new SceneObject("Music").Add<T>(music =>
        {
            music.settings = [.. new[] { "menu", "fast", "slow" }.Select(placement => new MusicSetting
            {
                placement = placement, sounds = [Services.Tone], source = new SceneObject(placement).Add<SoundSource>(source => source.Loop = true),
            })];
            prepare?.Invoke(music);
        });
    }
}
