namespace Engine.Synth;

/// <summary>The units of digital sound.</summary>
static class SoundMath
{
    public const int SampleRate = 44100;

    /// <summary>Nothing above this is ever made: it would fold back as a whistle, and hardly anyone hears it.</summary>
    public const double HighestHertz = 17000;

    public static float Gain(double decibels) => (float)Math.Pow(10, decibels / 20);

    public static double Decibels(double gain) => 20 * Math.Log10(Math.Max(gain, 1e-9));

    public static int Frames(double seconds) => (int)Math.Round(seconds * SampleRate);

    /// <summary>The factor by which a sound shrinks from one sample to the next when it dies away by 60 dB in this time.</summary>
    public static double DecayFactor(double seconds) => Math.Pow(10, -3 / (seconds * SampleRate));
}
