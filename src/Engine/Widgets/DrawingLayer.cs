namespace Engine;

/// <summary>Lifts its object, with all below it, over or under the rest of its canvas, wherever it hangs there.</summary>
public sealed class DrawingLayer : Component, IWidgetContextModifier
{
    /// <summary>Higher levels cover lower ones; what has no drawing layer lies on 0.</summary>
    public int Level { get; set; }

    WidgetContext IWidgetContextModifier.Modify(WidgetContext outer) => outer with { Level = Level };
}
