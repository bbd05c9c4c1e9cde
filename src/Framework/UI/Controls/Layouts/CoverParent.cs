namespace Vrex;

/// <summary>Scales a picture so that it always covers its parent. It keeps its proportions, and what is too much is cut off.</summary>
public class CoverParent : Component
{
    protected override void OnEnabled() => OnFrame();

    protected override void OnFrame()
    {
        if (Transform.Parent is not { } parent) return;
        var share = parent.Size / Transform.Size;
        Transform.Zoom = MathF.Max(share.X, share.Y);
    }
}
