namespace Engine;

/// <summary>Shows a picture. Whatever border its file states keeps its shape when the image is stretched.</summary>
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

    /// <summary>Takes the colours from the picture, as for a thing that can't be used.</summary>
    public bool Greyed
    {
        get;
        set
        {
            field = value;
            Choose();
        }
    }

    /// <summary>From which side the picture is shown in part, as a bar or a clock.</summary>
    public FillKind Fill { get; set; }

    /// <summary>How much of the picture is shown, from 0 to 1, when it has a fill.</summary>
    public float Amount { get; set => field = Math.Clamp(value, 0, 1); } = 1;

    /// <summary>Makes the object as large as the picture itself.</summary>
    public void TakeNativeSize()
    {
        if (Picture != null) Transform.Size = Picture.Size;
    }

    /// <summary>A routine that takes a large picture without a long frame: it is painted on a worker, at the size that the image has now.</summary>
    public IEnumerator<Wait> ShowWhenPainted(Picture picture)
    {
        if (Display.Painter != null && Object.GetAbove<Canvas>() is { } canvas)
            foreach (var wait in picture.PaintAhead(Transform.Area.Size * canvas.ScaleFactor)) yield return wait;
        Picture = picture;
    }

    public override void Draw(Painter painter)
    {
        if (shown == null) return;
        if (shown.Border == default || Fill >= FillKind.Clockwise) painter.DrawPart(shown, Transform.Area, Fill, Amount, Color);
        else painter.DrawSliced(shown, FilledArea, shown.Border, Color);
    }

    /// <summary>A part of a stretched picture is a shorter one, so that a bar has both its ends at any length.</summary>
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

    void Choose() => shown = Greyed ? Picture?.Grey() : Picture;
}

/// <summary>A plain area of one colour, such as the dim ground behind a window.</summary>
public sealed class ColorBox : Widget
{
    public override void Draw(Painter painter) => painter.Fill(Transform.Area, Color);
}
