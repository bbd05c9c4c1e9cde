namespace Engine;

/// <summary>Controls the opacity of its object and everything below it, and whether they receive clicks.</summary>
public sealed class WidgetGroup : Component, IWidgetContextModifier
{
    /// <summary>Opacity from 0 to 1, multiplied with that of each widget.</summary>
    public float Opacity { get; set; } = 1;

    /// <summary>Whether the widgets receive clicks. If not, clicks go through to what lies behind.</summary>
    public bool TakesPointer { get; set; } = true;

    WidgetContext IWidgetContextModifier.Modify(WidgetContext outer) => outer with
    {
        Opacity = outer.Opacity * Math.Clamp(Opacity, 0, 1),
        TakesPointer = outer.TakesPointer && TakesPointer,
    };
}
