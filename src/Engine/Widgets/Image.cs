namespace Engine;

/// <summary>Shows a picture.</summary>
public sealed class Image : Widget
{
    public Picture? Picture { get; set; }

    public override void Draw(Painter painter)
    {
        if (Picture != null) painter.Draw(Picture, Transform.Area, Color);
    }
}
