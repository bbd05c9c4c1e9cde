namespace Engine;

/// <summary>
/// Appearance of a kind of text, loaded from a file that several labels share. Spacing and
/// outlines are fractions of the font size, so that the style looks the same at each size.
/// </summary>
public sealed class TextStyle
{
    static TextStyle() => Resources.Register([".json"], ContentData.ReadRecord<TextStyle>, folder: "styles/text");

    public static readonly TextStyle Default = new();

    /// <summary>Font size in canvas units.</summary>
    public float Size { get; init; } = 38;
    public Color Color { get; init; } = Color.White;
    public bool Bold { get; init; } = true;

    /// <summary>Whether all digits have the same width, which keeps changing numbers from trembling.</summary>
    public bool HasMonospacedDigits { get; init; }

    /// <summary>Additional space between letters, as a fraction of the font size.</summary>
    public float LetterSpacing { get; init; } = 0.012f;

    /// <summary>Distance between lines; 1 is the font's normal distance.</summary>
    public float LineSpacing { get; init; } = 1;

    /// <summary>Width of a line in the letters' own colour that rounds their corners, as a fraction of the font size.</summary>
    public float Soft { get; init; } = 0.045f;

    /// <summary>Width of the outline around the letters, as a fraction of the font size.</summary>
    public float Outline { get; init; } = 0.085f;
    public Color OutlineColor { get; init; } = Color.Ink;

    /// <summary>Length of the hard shadow below the letters, as a fraction of the font size. 0 means no shadow.</summary>
    public float Shadow { get; init; } = 0.05f;
}
