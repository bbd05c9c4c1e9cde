using Vrex;

namespace Framework.Tests.Core.Audio;

public sealed class SoundSettingsTests : IDisposable
{
    readonly Play play = new();
    readonly Recorder recorder = new();

    public SoundSettingsTests() => Services.Create();

    public void Dispose() => play.Dispose();

    [Fact]
    public void ASoundForAnOccasionPlaysAfterItsDelayAndNotTooOften()
    {
        var weapon = new SceneObject("weapon").Add<SoundSettingsSimple>(settings => settings.selectors =
        [
            new() { target = EffectTarget.Shot, randomSounds = [Services.Tone] },
            new() { target = EffectTarget.Reloading, randomSounds = [Services.Tone], delay = 0.5f },
        ]);
        weapon.Play(EffectTarget.Shot);
        Assert.Equal(0, recorder.Loudness());
        recorder.Listen(0.3);
        weapon.Reaction(Message.SoundRequest, [EffectTarget.Shot]);
        weapon.Play(EffectTarget.Shot);
        Assert.Equal(1, recorder.Loudness(), 0.01);
        recorder.Listen(0.1);
        weapon.Play(EffectTarget.Shot);
        Assert.Equal(2, Scene.FindComponents<SoundSource>().Count(source => source.IsPlaying));
        recorder.Listen(2);

        weapon.Play(EffectTarget.Reloading);
        weapon.Play(EffectTarget.Hit);
        Assert.Equal(0, recorder.Loudness());
        recorder.Listen(0.4);
        Assert.Equal(1, recorder.Loudness(), 0.01);
    }

    [Fact]
    public void AMotorSoundChangesWithItsSpeedWithoutAClick()
    {
        var motor = new SceneObject("motor").Add<SoundSettingsContinuous>(settings => settings.sounds =
        [
            new() { loop = true, states =
            [
                new() { value = new(0, 0, 10), clips = [Services.Tone], fadeIn = 0.4f, fadeOut = 0.4f },
                new() { value = new(10, 0, 20), clips = [Services.Tone] },
            ] },
        ]);
        Vector2[] Run(float speed)
        {
            motor.Play(speed, SoundContinuousType.None);
            return recorder.Listen(0.2);
        }
        // The motor speeds up, slows down again during the fade, and stops.
        foreach (var speed in new float[] { 10, 10, 0, 5, 5, 0, 0 }) Assert.InRange(Ears.Step(Run(speed)), 0, Recorder.FullStep * 1.1);
        Assert.Equal(0, recorder.Loudness());

        Run(10);
        recorder.Listen(3);
        Assert.Equal(1, recorder.Loudness(), 0.01);
        Run(10.5f);
        recorder.Listen(1);
        Assert.Equal([false, true], motor.Transform.Children.Select(child => child.Object.Get<SoundSource>()!.IsPlaying));
    }

    [Fact]
    public void AMotorStateRequestedTwicePlaysOnceAndCanChangePitchAndVolume()
    {
        var motor = new SceneObject("motor").Add<SoundSettingsContinuous>();
        var state = new SoundContinuousState { clips = [Services.Tone] };
        for (var ask = 0; ask < 2; ask++)
        {
            state.Play(true, motor, loop: true);
            recorder.Listen(0.6);
        }
        var source = Assert.Single(motor.Transform.Children).Object.Get<SoundSource>()!;
        SoundContinuousState.SetPitch(source, 2);
        SoundContinuousState.SetVolume(source, 0.5f);
        recorder.Listen(0.1);
        Assert.Equal((true, 2), (state.Played, source.Pitch));
        Assert.Equal(0.5, recorder.Loudness(), 0.02);
    }
}
