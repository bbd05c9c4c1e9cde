namespace Engine;

/// <summary>All that decides where the letters of a text go, besides the text and the room it has.</summary>
/// <param name="LetterSpacing">Added to the way from letter to letter, as a part of the font size.</param>
/// <param name="LineSpacing">1 is the font's own.</param>
/// <param name="Shrink">The smallest size to which the text may shrink where it doesn't fit; 0 if it never does.</param>
/// <param name="Rich">Whether tags are obeyed.</param>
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

/// <summary>Where a text stands in its rectangle; in the order of reading, three to a row.</summary>
public enum TextAlign { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight }
