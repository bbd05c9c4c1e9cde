using Vrex;

namespace Framework.Tests.Core.Audio;

/// <summary>What everything that sounds needs: the service of sounds with the recorder's tone, and the one of routines.</summary>
static class Services
{
    /// <summary>Numbers of sounds: one as it is, and one that is not played again within half a second.</summary>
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
