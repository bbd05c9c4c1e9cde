namespace Engine;

/// <summary>Display settings that a widget inherits from its parents.</summary>
/// <param name="PixelsPerUnit">Window pixels per unit of the canvas.</param>
/// <param name="BaseLayer">The painter's layer on which the canvas begins.</param>
readonly record struct WidgetContext(float PixelsPerUnit, int BaseLayer)
{
    /// <summary>Drawing order within the canvas, see <see cref="DrawingLayer"/>.</summary>
    internal int Level { get; init; }

    /// <summary>Opacity of the widgets, from 0 to 1.</summary>
    internal float Opacity { get; init; } = 1;

    /// <summary>Whether the widgets receive clicks.</summary>
    internal bool TakesPointer { get; init; } = true;

    /// <summary>Area to which the widgets are clipped, in window pixels; null if they are not.</summary>
    internal Rectangle? Clip { get; init; }

    /// <summary>The painter's layer on which the widgets are drawn.</summary>
    internal int Layer => BaseLayer + Level;
}

/// <summary>Component that changes the display settings of its object and everything below it.</summary>
interface IWidgetContextModifier
{
    /// <summary>Returns the changed settings.</summary>
    /// <param name="outer">The settings inherited from the parents.</param>
    WidgetContext Modify(WidgetContext outer);
}
