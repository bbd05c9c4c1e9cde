namespace Engine;

/// <summary>Shows a picture. If the picture's file defines a border, the border keeps its shape when the image is stretched.</summary>
public sealed class Image : Widget
{
    Picture? shown;

    public Picture? Picture
    {
        get;
        set
        {
            field = value;
            Choose();
        }
    }

    /// <summary>Whether the picture is shown in shades of grey, for example for something that can't be used.</summary>
    public bool Greyed
    {
        get;
        set
        {
            field = value;
            Choose();
        }
    }

    /// <summary>The direction from which the picture is partly shown, as for a progress bar. <see cref="Amount"/> says how much.</summary>
    public FillKind Fill { get; set; }

    /// <summary>Visible fraction of the picture, from 0 to 1. Only counts if <see cref="Fill"/> is set.</summary>
    public float Amount { get; set => field = Math.Clamp(value, 0, 1); } = 1;

    /// <summary>Resizes the object to the picture's own size.</summary>
    public void ResizeToPicture()
    {
        if (Picture != null) Transform.Size = Picture.Size;
    }

    public override void Draw(Painter painter)
    {
        if (shown == null) return;
        if (shown.Border == default || Fill >= FillKind.Clockwise) painter.DrawPart(shown, Transform.Area, Fill, Amount, Color);
        else painter.DrawSliced(shown, FilledArea, shown.Border, Color);
    }

    /// <summary>
    /// The part of the object's rectangle that a partly shown picture with a border
    /// fills. The picture is shortened, not cut, so that a bar keeps both ends.
    /// </summary>
    Rectangle FilledArea
    {
        get
        {
            var rectangle = Transform.Area;
            var size = Fill switch
            {
                FillKind.None => rectangle.Size,
                FillKind.FromLeft or FillKind.FromRight => new(rectangle.Width * Amount, rectangle.Height),
                _ => new(rectangle.Width, rectangle.Height * Amount),
            };
            return new(Fill is FillKind.FromRight or FillKind.FromTop ? rectangle.Max - size : rectangle.Min, size);
        }
    }

    /// <summary>Selects the coloured or grey version of the picture.</summary>
    void Choose() => shown = Greyed ? Picture?.Grey() : Picture;
}

/// <summary>A rectangle in one colour, such as the dim background behind a window.</summary>
public sealed class ColorBox : Widget
{
    public override void Draw(Painter painter) => painter.Fill(Transform.Area, Color);
}
