namespace ZuTools;

/// <summary>What the rows of an animation set change: a widget, or a view as a whole.</summary>
sealed class ZuTweenable(Transform rect, Widget? graphic = null)
{
    public Transform Rect => rect;

    /// <summary>A group fades everything on and below it; one may be added at any time.</summary>
    Group? Group => rect.Object.Get<Group>();

    /// <summary>A view as a whole has no colour and no size of its own to change, and fades only with a group.</summary>
    public bool Has(ZuAnimation.Type type) => type switch
    {
        ZuAnimation.Type.Alpha => graphic != null || Group != null,
        ZuAnimation.Type.Color or ZuAnimation.Type.Size => graphic != null,
        _ => true,
    };

    public Vector4 Read(ZuAnimation.Type type) => type switch
    {
        ZuAnimation.Type.Alpha => new(Group?.Opacity ?? graphic!.Color.A, 0, 0, 0),
        ZuAnimation.Type.Scale => new(rect.LocalScale, 0),
        ZuAnimation.Type.Move => new(rect.Offset3, 0),
        ZuAnimation.Type.Spin => new(rect.WorldAngles, 0),
        ZuAnimation.Type.Color => new(graphic!.Color.R, graphic.Color.G, graphic.Color.B, graphic.Color.A),
        _ => new(rect.ExtraSize, 0, 0),
    };

    public void Write(ZuAnimation.Type type, Vector4 value)
    {
        switch (type)
        {
            case ZuAnimation.Type.Alpha: Fade(value.X); break;
            case ZuAnimation.Type.Scale: rect.LocalScale = new(value.X, value.Y, 1); break;
            case ZuAnimation.Type.Move: rect.Offset3 = new(value.X, value.Y, value.Z); break;
            case ZuAnimation.Type.Spin: rect.LocalAngles = new(value.X, value.Y, value.Z); break;
            case ZuAnimation.Type.Color: graphic!.Color = new(value.X, value.Y, value.Z, value.W); break;
            default: rect.ExtraSize = new(value.X, value.Y); break;
        }
    }

    void Fade(float opacity)
    {
        if (Group is { } group) group.Opacity = opacity;
        else graphic!.Color = graphic.Color with { A = opacity };
    }
}
