namespace Vrex.UI;

/// <summary>What changes about its object in a window that is higher than wide. The layouts are made for a wide one.</summary>
public class Upright : Component
{
    public Vector2 shift;

    /// <summary>Added to its size, or to the one for which a canvas is laid out.</summary>
    public Vector2 growth;
    public float scale = 1;

    bool isApplied;

    protected override void OnEnabled() => OnFrame();

    protected override void OnFrame()
    {
        if (isApplied == Display.Size.Y > Display.Size.X) return;
        isApplied = !isApplied;
        var sign = isApplied ? 1 : -1;
        if (Get<Canvas>() is { } canvas) canvas.ReferenceSize += growth * sign;
        else Reshape(sign);
    }

    void Reshape(int sign)
    {
        Transform.Offset += shift * sign;
        Transform.ExtraSize += growth * sign;
        if (scale != 1) Transform.LocalScale = new(isApplied ? scale : 1);
    }
}
