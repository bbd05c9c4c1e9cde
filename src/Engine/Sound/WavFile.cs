using System.Buffers.Binary;
using System.Numerics;

namespace Engine;

/// <summary>Reads recordings from WAV files with 16 or 24 bits or floating-point samples.</summary>
static class WavFile
{
    const int Head = 12, ChunkHead = 8;
    const int Whole = 1, Floating = 3, Extended = -2;

    public static RecordedClip Read(string name, ReadOnlySpan<byte> file)
    {
        if (file.Length < Head || !file.StartsWith("RIFF"u8) || !file[8..].StartsWith("WAVE"u8)) throw new FormatException("this is no WAV file.");
        var format = Chunk(file, "fmt "u8);
        var kind = Short(format);
        var channels = Short(format[2..]);
        var bits = Short(format[14..]);
        if (kind == Extended) kind = Short(format[24..]);
        if ((kind, bits) is not ((Whole, 16 or 24) or (Floating, 32))) throw new FormatException("WAV files need 16 or 24 bits or floating numbers.");
        var rate = BinaryPrimitives.ReadInt32LittleEndian(format[4..]);

        var data = Chunk(file, "data"u8);
        var size = bits / 8;
        var frames = new Vector2[data.Length / (size * channels)];
        for (var i = 0; i < frames.Length; i++)
        {
            var frame = data[(i * size * channels)..];
            frames[i] = new Vector2(Sample(frame, bits), Sample(frame[(channels > 1 ? size : 0)..], bits));
        }
        return new RecordedClip(name, frames, rate);
    }

    /// <summary>Returns the content of a named section of the file.</summary>
    static ReadOnlySpan<byte> Chunk(ReadOnlySpan<byte> file, ReadOnlySpan<byte> name)
    {
        for (var rest = file[Head..]; rest.Length >= ChunkHead;)
        {
            var length = Math.Min(BinaryPrimitives.ReadInt32LittleEndian(rest[4..]), rest.Length - ChunkHead);
            if (rest.StartsWith(name)) return rest.Slice(ChunkHead, length);
            rest = rest[Math.Min(rest.Length, ChunkHead + length + length % 2)..];
        }
        throw new FormatException("the WAV file is not complete.");
    }

    static float Sample(ReadOnlySpan<byte> data, int bits) => bits switch
    {
        16 => Short(data) / 32768f,
        24 => (Short(data[1..]) * 256 + data[0]) / 8388608f,
        _ => BinaryPrimitives.ReadSingleLittleEndian(data),
    };

    static int Short(ReadOnlySpan<byte> data) => BinaryPrimitives.ReadInt16LittleEndian(data);
}
