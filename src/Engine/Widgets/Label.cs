using System.Numerics;

namespace Engine;

/// <summary>Shows a text, in a style, inside its object's rectangle.</summary>
public sealed class Label : Widget, IMeasured
{
    readonly TextLayout layout = new();
    string text = "";
    Func<string>? wording;

    public Label() => CatchesPointer = false;

    /// <summary>May hold the tags of <see cref="RichText"/>.</summary>
    public string Text
    {
        get => text;
        set
        {
            text = value ?? "";
            wording = null;
        }
    }

    public TextStyle Style { get; set; } = TextStyle.Default;

    /// <summary>The font size, where it is not that of the style.</summary>
    public float? Size { get; set; }
    public bool? Bold { get; set; }
    public TextAlign Align { get; set; } = TextAlign.Center;

    /// <summary>Goes on in a new line where the rectangle ends.</summary>
    public bool Wrap { get; set; }

    /// <summary>The smallest font size to which a text may shrink that doesn't fit; 0 if it keeps its size.</summary>
    public float Shrink { get; set; }

    /// <summary>Whether tags count; otherwise they are shown, as in names that players choose.</summary>
    public bool Rich { get; set; } = true;

    /// <summary>The text as it stands in the rectangle now.</summary>
    public IReadOnlyList<TextLine> Lines => Layout.Lines;

    /// <summary>Shows a text that is put together, and remembers how, until it is given another.</summary>
    public void SetText(Func<string> words)
    {
        text = words();
        wording = words;
    }

    /// <summary>Puts the text together once more, as in another language; false if it was given as it is.</summary>
    public bool RefreshText()
    {
        if (wording != null) text = wording();
        return wording != null;
    }

    public Vector2 PreferredSize(float width) => Layout.Measure(width);

    public override void Draw(Painter painter)
    {
        var rectangle = Transform.Area;
        TextPainter.Draw(painter, Layout, new(rectangle.Min.X, rectangle.Max.Y), Style, Color);
    }

    TextLayout Layout
    {
        get
        {
            layout.Set(Text, Format, Transform.Size);
            return layout;
        }
    }

    TextFormat Format => new(
        Size ?? Style.Size, Bold ?? Style.Bold, Align, Wrap, Shrink, Style.LetterSpacing, Style.LineSpacing, Style.HasMonospacedDigits, Rich);
}
