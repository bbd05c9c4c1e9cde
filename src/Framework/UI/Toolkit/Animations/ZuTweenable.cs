using static ZuTools.ZuAnimation.Item;

namespace ZuTools;

/// <summary>Target of an animation row: a widget, or a view as a whole.</summary>
public sealed class ZuTweenable(Transform rect, Widget? graphic = null)
{
    public Transform Rect => rect;
    public string Name => rect.Object.Name;
    public Widget? Graphic => graphic;
    public Image? Image => graphic as Image;
    public Label? Text => graphic as Label;
    public bool IsGraphic => graphic != null;
    public bool IsText => Image == null;

    /// <summary>Group that fades the object and everything below it; null if there is none. It may be added at any time.</summary>
    public WidgetGroup? Group => rect.Object.Get<WidgetGroup>();

    /// <summary>Whether the target has this property. A whole view has no colour or size, and only has opacity if there is a <see cref="Group"/>.</summary>
    public bool Has(ZuAnimation.Type type) => type switch
    {
        ZuAnimation.Type.Alpha => IsGraphic || Group != null,
        ZuAnimation.Type.Color or ZuAnimation.Type.Size => IsGraphic,
        _ => true,
    };

    public Vector4 GetCurrentValue(ZuAnimation.Type type) => type switch
    {
        ZuAnimation.Type.Alpha => ParseV4(Group?.Opacity ?? graphic!.Color.A),
        ZuAnimation.Type.Scale => ParseV4(rect.LocalScale),
        ZuAnimation.Type.Move => ParseV4(rect.Offset3),
        ZuAnimation.Type.Spin => ParseV4(rect.WorldAngles),
        ZuAnimation.Type.Color => ParseV4(graphic!.Color),
        _ => new(rect.ExtraSize, 0, 0),
    };

    public void Write(ZuAnimation.Type type, Vector4 value)
    {
        switch (type)
        {
            case ZuAnimation.Type.Alpha: Fade(value.X); break;
            case ZuAnimation.Type.Scale: rect.LocalScale = ParseScale(value); break;
            case ZuAnimation.Type.Move: rect.Offset3 = ParseVector(value); break;
            case ZuAnimation.Type.Spin: rect.LocalAngles = ParseSpin(value); break;
            case ZuAnimation.Type.Color: graphic!.Color = ParseColor(value); break;
            default: rect.ExtraSize = ParseSize(value); break;
        }
    }

    void Fade(float opacity)
    {
        if (Group is { } widgetGroup) widgetGroup.Opacity = opacity;
        else graphic!.Color = graphic.Color with { A = opacity };
    }
}
