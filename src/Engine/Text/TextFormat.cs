namespace Engine;

/// <summary>All settings that affect the layout of a text, except the text itself and its rectangle.</summary>
/// <param name="Shrink">Smallest font size to which a text that doesn't fit is shrunk; 0 means that the text is never shrunk.</param>
/// <param name="LetterSpacing">Additional space between letters, as a fraction of the font size.</param>
/// <param name="LineSpacing">Distance between lines; 1 is the font's normal distance.</param>
/// <param name="Rich">Whether formatting tags are applied.</param>
public readonly record struct TextFormat(
    float Size,
    bool Bold = true,
    TextAlign Align = TextAlign.Center,
    bool Wrap = false,
    float Shrink = 0,
    float LetterSpacing = 0,
    float LineSpacing = 1,
    bool HasMonospacedDigits = false,
    bool Rich = true);

/// <summary>Position of a text in its rectangle. The order matters: three values to a row, from top left to bottom right.</summary>
public enum TextAlign { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight }
