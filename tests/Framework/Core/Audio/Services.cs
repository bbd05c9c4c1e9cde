using Vrex;

namespace Framework.Tests.Core.Audio;

/// <summary>Creates the services that sounds need: the sound service with the recorder's tone, and the routine service.</summary>
static class Services
{
    /// <summary>Numbers of two sounds that play the tone. The second one is not repeated within half a second.</summary>
    public const int Tone = 1, Seldom = 2;

    public static Sounds Create()
    {
        new SceneObject("Routines").Add<Coroutines>();
        var effects = new SceneObject("Channel").Add<SoundSource>();
        return new SceneObject("Sounds").Add<Sounds>(sounds =>
        {
            sounds.sources = [new() { mixer = SoundMixer.None, source = effects }];
            sounds.settings = [new() { parameter = OptionType.BattleSound, mixers = ["effects"] }];
            sounds.sounds = [new() { ID = Tone, resource = Recorder.Tone }, new() { ID = Seldom, resource = Recorder.Tone, time = 0.5f }];
        });
    }
}
