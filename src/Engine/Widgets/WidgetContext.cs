namespace Engine;

/// <summary>How widgets are shown and touched in one part of the scene, by what lies above them there.</summary>
/// <param name="BaseLayer">The painter's layer on which their canvas begins.</param>
readonly record struct WidgetContext(float PixelsPerUnit, int BaseLayer)
{
    /// <summary>Their level inside the canvas.</summary>
    internal int Level { get; init; }
    internal float Opacity { get; init; } = 1;
    internal bool TakesPointer { get; init; } = true;

    /// <summary>The area of the window to which everything is cut.</summary>
    internal Rectangle? Clip { get; init; }

    internal int Layer => BaseLayer + Level;
}

/// <summary>Changes how everything on its object and below it is shown and touched.</summary>
interface IWidgetContextModifier
{
    WidgetContext Modify(WidgetContext outer);
}
