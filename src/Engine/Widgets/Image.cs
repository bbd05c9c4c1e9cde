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

    public override void Draw(Painter painter)
    {
        if (shown == null) return;
        if (Fill != FillKind.None) painter.DrawPart(shown, Transform.Area, Fill, Amount, Color);
        else if (shown.Border != default) painter.DrawSliced(shown, Transform.Area, shown.Border, Color);
        else painter.Draw(shown, Transform.Area, Color);
    }

    void Choose() => shown = Greyed ? Picture?.Grey() : Picture;
}
