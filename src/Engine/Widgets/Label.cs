using System.Numerics;

namespace Engine;

/// <summary>Shows text inside its object's rectangle.</summary>
public sealed class Label : Widget, IMeasured
{
    readonly TextLayout layout = new();
    string text = "";
    Func<string>? wording;

    public Label() => CatchesPointer = false;

    /// <summary>The displayed text. Can contain the tags of <see cref="RichText"/>.</summary>
    public string Text
    {
        get => text;
        set
        {
            text = value ?? "";
            wording = null;
        }
    }

    /// <summary>Font size, colours and outline of the text.</summary>
    public TextStyle Style { get; set; } = TextStyle.Default;

    /// <summary>Font size in canvas units; null takes the size from the style.</summary>
    public float? Size { get; set; }

    /// <summary>Whether the text is bold; null takes the setting from the style.</summary>
    public bool? Bold { get; set; }
    public TextAlign Align { get; set; } = TextAlign.Center;

    /// <summary>Whether the text continues on a new line where the rectangle ends.</summary>
    public bool Wrap { get; set; }

    /// <summary>Smallest font size to which a text that doesn't fit is shrunk. 0 means that the text is never shrunk.</summary>
    public float Shrink { get; set; }

    /// <summary>Whether formatting tags are applied. If not, they are shown as text, as needed for names that players type.</summary>
    public bool Rich { get; set; } = true;

    /// <summary>The lines of the text as they are laid out in the rectangle.</summary>
    public IReadOnlyList<TextLine> Lines => Layout.Lines;

    /// <summary>Shows a text from a function, which <see cref="RefreshText"/> calls again, for example when the language changes.</summary>
    public void SetText(Func<string> words)
    {
        text = words();
        wording = words;
    }

    /// <summary>Updates a text that was set as a function. Returns false if it was set as a plain text.</summary>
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
