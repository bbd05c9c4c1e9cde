namespace Engine;

/// <summary>
/// How a kind of text looks wherever it appears; labels name it. Lines round the letters and spaces are parts of the
/// font size, so that a style looks the same at each.
/// </summary>
public sealed class TextStyle
{
    static TextStyle() => Resources.Register([".json"], ContentData.ReadRecord<TextStyle>, folder: "styles/text");

    public static readonly TextStyle Default = new();

    public float Size { get; init; } = 38;
    public Color Color { get; init; } = Color.White;
    public bool Bold { get; init; } = true;

    /// <summary>All digits are equally wide: a running number doesn't tremble.</summary>
    public bool HasMonospacedDigits { get; init; }
    public float LetterSpacing { get; init; } = 0.012f;
    public float LineSpacing { get; init; } = 1;

    /// <summary>A line in the letters' own colour that makes their corners round.</summary>
    public float Soft { get; init; } = 0.045f;

    /// <summary>The width of the contour round the letters.</summary>
    public float Outline { get; init; } = 0.085f;
    public Color OutlineColor { get; init; } = Color.Ink;

    /// <summary>How far the contour reaches down as a hard shadow.</summary>
    public float Shadow { get; init; } = 0.05f;
}
