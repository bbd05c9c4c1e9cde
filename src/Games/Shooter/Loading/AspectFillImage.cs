namespace Vrex.UI;

/// <summary>Makes the picture beside it cover its parent in a window of any shape, cut at the edges and never stretched.</summary>
public class AspectFillImage : Component
{
    protected override void OnFrame()
    {
        if (Get<Image>()?.Picture is not { } picture || Transform.Parent is not { } parent) return;
        var room = parent.Size / picture.Size;
        Transform.Size = picture.Size * Math.Max(room.X, room.Y);
    }
}
