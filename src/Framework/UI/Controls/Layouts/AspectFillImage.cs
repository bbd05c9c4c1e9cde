namespace Vrex.UI;

/// <summary>Scales the image on the same object so that it covers its parent in a window of any shape. The picture is cropped, never distorted.</summary>
public class AspectFillImage : Component
{
    /// <summary>Share of the cropped height that is cut off at the lower edge, 0 to 1. The rest is cut off at the top.</summary>
    public float cropBelow = 0.5f;

    protected override void OnFrame()
    {
        if (Get<Image>()?.Picture is not { } picture || Transform.Parent is not { } parent) return;
        var room = parent.Size / picture.Size;
        Transform.Size = picture.Size * Math.Max(room.X, room.Y);
        Transform.Offset = new(0, (0.5f - cropBelow) * (Transform.Size.Y - parent.Size.Y));
    }
}
