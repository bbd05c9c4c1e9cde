namespace Engine.Tests;

public class SoundSourceTests
{
    static readonly RecordedClip second = new("second", [.. Enumerable.Repeat(new Vector2(0.1f), Mixer.Rate)]);

    /// <summary>Sound device from which the test reads the samples.</summary>
    sealed class Output : ISoundOutput
    {
        public bool IsPlaying { get; set; } = true;
        public bool IsStarted { get; private set; }
        public void Start(Mixer mixer) => IsStarted = true;
        public void Stop() => IsStarted = false;
    }

    static SoundSource Source(Action<SoundSource>? prepare = null) =>
        new SceneObject("radio").Add<SoundSource>(source => { source.Clip = second; prepare?.Invoke(source); });

    /// <summary>Returns the current volume on the left and right, after all fades have ended.</summary>
    static Vector2 Hear()
    {
        var samples = new float[Mixer.Rate / 5 * 2];
        Sound.Mixer.Read(samples);
        return new Vector2(samples[^2], samples[^1]) / (0.1f * MathF.Pow(10, -6 / 20f));
    }

    static void Near(Vector2 expected, Vector2 heard) => Assert.InRange((expected - heard).Length(), 0, 0.02f);

    [Fact]
    public void WithoutASoundDeviceSoundsEndOnTime()
    {
        using var play = new Play();
        Sound.Start(new Output { IsPlaying = false });
        var source = Source();
        source.Play();
        source.PlayOnce(second, 0.5f);
        Play.Wait(0.5);
        Assert.InRange(source.Time, 0.45f, 0.55f);
        Assert.True(source.IsPlaying);
        Play.Wait(0.6);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void AMinimisedGameReleasesTheSoundDevice()
    {
        using var play = new Play();
        var output = new Output();
        Sound.Start(output);
        Game.Pause(true);
        Assert.False(output.IsStarted);
        Game.Pause(false);
        Assert.True(output.IsStarted);
    }

    [Fact]
    public void ASoundSourceObeysItsSettingsAndIsSilentWhileInactive()
    {
        using var play = new Play();
        Sound.Start(new Output());
        var source = Source(source =>
        {
            source.Loop = true;
            source.PlayOnStart = true;
            source.Group = "music";
        });
        Near(Vector2.One, Hear());
        source.Volume = 0.5f;
        Near(new(0.5f), Hear());
        Sound.Mixer.Group("music").Decibels = -20;
        Near(new(0.05f), Hear());
        source.Group = "effects";
        source.Mute = true;
        Near(Vector2.Zero, Hear());
        source.Mute = false;
        source.Volume = 7;
        Near(Vector2.One, Hear());

        source.Object.Active = false;
        Assert.False(source.IsPlaying);
        source.Play();
        Near(Vector2.Zero, Hear());
        source.Object.Active = true;
        Near(Vector2.One, Hear());
        source.PlayOnce(second);
        Near(new(2), Hear());
        source.Object.Destroy();
        Play.Frames(1);
        Near(Vector2.Zero, Hear());
    }

    [Fact]
    public void A3DSoundIsHeardFromItsPositionByTheNewestListener()
    {
        using var play = new Play();
        Sound.Start(new Output());
        var source = Source(source =>
        {
            source.Loop = true;
            source.PlayOnStart = true;
            source.SpatialBlend = 1;
            source.Range = 40;
        });
        new SceneObject("far").Add<SoundListener>().Transform.Position = new(0, 0, 1000);
        var ears = new SceneObject("ears").Add<SoundListener>();

        Vector2 At(Vector3 place, float turned = 0)
        {
            source.Transform.Position = place;
            ears.Transform.LocalAngles = new(0, turned, 0);
            Play.Frames(1);
            return Hear();
        }
        Near(Vector2.One, At(Vector3.Zero));
        Near(new(0.25f), At(new(0, 0, 20)));
        Near(new(0.3f * 0.25f, 0.25f), At(new(20, 0, 0)));
        Near(new(0.25f, 0.3f * 0.25f), At(new(20, 0, 0), turned: 180));
        Near(Vector2.Zero, At(new(0, 50, 0)));
        ears.Enabled = false;
        Near(Vector2.Zero, At(Vector3.Zero));
    }

    [Fact]
    public void EveryCommonSoundAndPieceOfMusicLoads()
    {
        using var play = new Play();
        Resources.Mount(new FolderRoot(Path.Combine(Recipes.Root, "..")));
        foreach (var folder in new[] { "sounds", "music" })
            Assert.Equal(Directory.GetFiles(Path.Combine(Recipes.Root, folder)).Length, Resources.LoadAll<SoundClip>("sound/" + folder).Count);
        Assert.Empty(play.Errors);
    }
}
