namespace Vrex.UI;

/// <summary>Scales the image on the same object so that it covers its parent in a window of any shape. The picture is cropped, never distorted.</summary>
public class AspectFillImage : Component
{
    protected override void OnFrame()
    {
        if (Get<Image>()?.Picture is not { } picture || Transform.Parent is not { } parent) return;
        var room = parent.Size / picture.Size;
        Transform.Size = picture.Size * Math.Max(room.X, room.Y);
    }
}
