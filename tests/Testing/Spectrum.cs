using Engine.Synth;

namespace Testing;

/// <summary>Splits sounds into their frequencies.</summary>
public static class Spectrum
{
    /// <summary>Returns the strength of each frequency in a part of a sound, in equal steps from 0 to half the sample rate.</summary>
    /// <param name="frames">Samples for the left and right ear.</param>
    /// <param name="start">Index of the first sample of the part.</param>
    /// <param name="size">Number of samples in the part. Must be a power of 2.</param>
    public static double[] Of(ReadOnlySpan<Vector2> frames, int start, int size)
    {
        var values = new Complex[size];
        for (var i = 0; i < size && start + i < frames.Length; i++)
            if (start + i >= 0)
                values[i] = (frames[start + i].X + frames[start + i].Y) / 2 * (0.5 - 0.5 * Math.Cos(2 * Math.PI * i / size));
        Transform(values);
        return [.. values.Take(size / 2).Select(value => value.Magnitude * 4 / size)];
    }

    /// <summary>Applies a fast Fourier transform in place.</summary>
    static void Transform(Complex[] values)
    {
        for (int i = 1, j = 0; i < values.Length; i++)
        {
            var bit = values.Length >> 1;
            for (; (j & bit) != 0; bit >>= 1) j ^= bit;
            j ^= bit;
            if (i < j) (values[i], values[j]) = (values[j], values[i]);
        }
        for (var length = 2; length <= values.Length; length <<= 1)
        {
            var turn = Complex.FromPolarCoordinates(1, -2 * Math.PI / length);
            for (var start = 0; start < values.Length; start += length)
            {
                var factor = Complex.One;
                for (var i = start; i < start + length / 2; i++, factor *= turn)
                {
                    var (even, odd) = (values[i], values[i + length / 2] * factor);
                    (values[i], values[i + length / 2]) = (even + odd, even - odd);
                }
            }
        }
    }

    /// <summary>Returns the average strength of each frequency over a whole sound, like <see cref="Of"/> for a part.</summary>
    /// <param name="size">Number of samples that are analysed together. Must be a power of 2.</param>
    public static double[] Average(ReadOnlySpan<Vector2> frames, int size = 8192)
    {
        var power = new double[size / 2];
        var count = 0;
        for (var start = 0; start == 0 || start + size <= frames.Length; start += size / 2, count++)
        {
            var spectrum = Of(frames, start, size);
            for (var i = 0; i < power.Length; i++) power[i] += spectrum[i] * spectrum[i];
        }
        return [.. power.Select(value => Math.Sqrt(value / count))];
    }

    /// <summary>Returns the average frequency of a spectrum in Hz. A bright sound has a high one.</summary>
    public static double Centre(double[] spectrum)
    {
        var total = spectrum.Sum(value => value * value) + 1e-14;
        return spectrum.Select((value, i) => value * value * i).Sum() / total * SoundMath.SampleRate / 2 / spectrum.Length;
    }
}
