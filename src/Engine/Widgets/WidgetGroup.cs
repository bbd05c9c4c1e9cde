namespace Engine;

/// <summary>Fades its object with all below it as one, and can take them away from the pointer.</summary>
public sealed class WidgetGroup : Component, IWidgetContextModifier
{
    public float Opacity { get; set; } = 1;

    /// <summary>When off, the pointer goes through to what lies behind.</summary>
    public bool TakesPointer { get; set; } = true;

    WidgetContext IWidgetContextModifier.Modify(WidgetContext outer) => outer with
    {
        Opacity = outer.Opacity * Math.Clamp(Opacity, 0, 1),
        TakesPointer = outer.TakesPointer && TakesPointer,
    };
}
