using System.Runtime.InteropServices;

namespace Framework.Tests.Core.Audio;

/// <summary>Sound device that records what the game plays. Also provides a steady tone as content, which can loop without a click.</summary>
sealed class Recorder : ISoundOutput, IContentRoot
{
    const string File = "sound/tone.wav";
    const float Hertz = 441, Height = 0.4f;
    const int FrameRate = 60;

    /// <summary>Resource name of the tone.</summary>
    public const string Tone = "tone";

    /// <summary>Length of the tone in seconds.</summary>
    const int ToneLength = 1;

    public Recorder()
    {
        Resources.Mount(this);
        Sound.Start(this);
    }

    /// <summary>Highest sample of the tone at full volume.</summary>
    public static float FullLevel => Height * MathF.Pow(10, -6 / 20f);

    /// <summary>Largest difference between two samples of the tone at full volume. More than this is heard as a click.</summary>
    public static float FullStep => FullLevel * 2 * MathF.PI * Hertz / Mixer.Rate * MathF.Sqrt(2);

    public Vector2[] Listen(double seconds)
    {
        var heard = new Vector2[(int)Math.Round(seconds * FrameRate) * (Mixer.Rate / FrameRate)];
        for (var rest = heard.AsSpan(); !rest.IsEmpty; rest = rest[(Mixer.Rate / FrameRate)..])
        {
            Game.Frame(1f / FrameRate);
            Sound.Mixer.Read(MemoryMarshal.Cast<Vector2, float>(rest[..(Mixer.Rate / FrameRate)]));
        }
        return heard;
    }

    /// <summary>Returns the current volume after all fades have ended. 1 is one tone at full volume.</summary>
    public double Loudness()
    {
        Listen(0.1);
        return Listen(0.1).Max(frame => frame.X) / FullLevel;
    }

    bool ISoundOutput.IsPlaying => true;
    void ISoundOutput.Start(Mixer mixer) { }
    void ISoundOutput.Stop() { }

    IReadOnlyCollection<string> IContentRoot.Files => [File];
    string IContentRoot.Describe(string file) => file;

    Stream IContentRoot.Open(string file)
    {
        var samples = Enumerable.Range(0, ToneLength * Mixer.Rate).Select(i => Height * MathF.Sin(2 * MathF.PI * Hertz * i / Mixer.Rate)).ToArray();
        var data = MemoryMarshal.AsBytes<float>(samples);
        var wav = new BinaryWriter(new MemoryStream());
        wav.Write("RIFF"u8);
        wav.Write(36 + data.Length);
        wav.Write("WAVEfmt "u8);
        wav.Write(16);
        wav.Write((short)3);
        wav.Write((short)1);
        wav.Write(Mixer.Rate);
        wav.Write(Mixer.Rate * sizeof(float));
        wav.Write((short)sizeof(float));
        wav.Write((short)32);
        wav.Write("data"u8);
        wav.Write(data.Length);
        wav.Write(data);
        wav.BaseStream.Position = 0;
        return wav.BaseStream;
    }
}
