namespace Engine;

/// <summary>Draws its object and everything below it in front of or behind the rest of the canvas, regardless of the order of the objects.</summary>
public sealed class DrawingLayer : Component, IWidgetContextModifier
{
    /// <summary>Drawing order within the canvas: higher levels are drawn in front. Everything without a drawing layer is on 0.</summary>
    public int Level { get; set; }

    WidgetContext IWidgetContextModifier.Modify(WidgetContext outer) => outer with { Level = Level };
}
