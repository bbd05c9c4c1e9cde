using System.Globalization;

namespace Engine;

/// <summary>A colour with opacity. Each component goes from 0 to 1.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);

    /// <summary>Fully transparent white.</summary>
    public static readonly Color Clear = new(1, 1, 1, 0);

    /// <summary>The dark purple of all outlines and shadows.</summary>
    public static readonly Color Ink = From(0x2b1d4eff);

    static readonly Dictionary<string, uint> names = new(StringComparer.OrdinalIgnoreCase)
    {
        ["white"] = 0xffffffff, ["black"] = 0x000000ff, ["clear"] = 0xffffff00, ["red"] = 0xf0444fff,
        ["green"] = 0x57cb2cff, ["blue"] = 0x2c93f4ff, ["yellow"] = 0xffe45cff, ["orange"] = 0xff8f2bff,
        ["purple"] = 0x9152f0ff, ["magenta"] = 0xff5fd2ff, ["cyan"] = 0x1fc4b4ff, ["grey"] = 0xa5afc9ff,
        ["gray"] = 0xa5afc9ff, ["lime"] = 0xb6ff7cff, ["brown"] = 0x7a4630ff, ["gold"] = 0xffc423ff,
        ["ink"] = 0x2b1d4eff,
    };

    /// <summary>The colour as 32-bit RGBA, 8 bits per component: red in the lowest byte, opacity in the highest.</summary>
    internal uint Bytes => Byte(R) | Byte(G) << 8 | Byte(B) << 16 | Byte(A) << 24;

    /// <summary>Returns the colour with its opacity multiplied by a factor from 0 to 1.</summary>
    public Color Fade(float opacity) => this with { A = A * opacity };

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public static Color Lerp(Color from, Color to, float t) => new(
        from.R + (to.R - from.R) * t, from.G + (to.G - from.G) * t, from.B + (to.B - from.B) * t, from.A + (to.A - from.A) * t);

    /// <summary>Parses "#rgb", "#rrggbb", "#rrggbbaa" or a colour name such as "red". Returns white and false if the text is none of them.</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        if (names.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(text, out var value))
        {
            color = From(value);
            return true;
        }
        color = White;
        if (text.IsEmpty || text[0] != '#' || !uint.TryParse(text[1..], NumberStyles.HexNumber, CultureInfo.InvariantCulture, out value)) return false;
        switch (text.Length)
        {
            case 4: color = From((value & 0xf00) * 0x110000 + (value & 0xf0) * 0x11000 + (value & 0xf) * 0x1100 + 0xff); return true;
            case 7: color = From(value << 8 | 0xff); return true;
            case 9: color = From(value); return true;
            default: return false;
        }
    }

    static uint Byte(float part) => (uint)(Math.Clamp(part, 0, 1) * 255 + 0.5f);

    static Color From(uint rgba) => new((rgba >> 24) / 255f, (rgba >> 16 & 255) / 255f, (rgba >> 8 & 255) / 255f, (rgba & 255) / 255f);
}
