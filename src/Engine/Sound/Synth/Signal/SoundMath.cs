namespace Engine.Synth;

/// <summary>Conversions between decibels, seconds and samples.</summary>
static class SoundMath
{
    /// <summary>Samples per second.</summary>
    public const int SampleRate = 44100;

    /// <summary>Highest generated frequency in hertz. Higher ones would cause audible artefacts at this sample rate, and hardly anyone hears them.</summary>
    public const double HighestHertz = 17000;

    /// <summary>Converts decibels to a factor for the volume.</summary>
    public static float Gain(double decibels) => (float)Math.Pow(10, decibels / 20);

    /// <summary>Converts a factor for the volume to decibels.</summary>
    public static double Decibels(double gain) => 20 * Math.Log10(Math.Max(gain, 1e-9));

    /// <summary>Converts seconds to a number of samples.</summary>
    public static int Frames(double seconds) => (int)Math.Round(seconds * SampleRate);

    /// <summary>Returns the factor per sample by which a sound dies away by 60 dB within a time in seconds.</summary>
    public static double DecayFactor(double seconds) => Math.Pow(10, -3 / (seconds * SampleRate));
}
