using System.Numerics;

namespace Engine;

/// <summary>
/// Lasting scale of an object and everything below it. Pictures and letters are painted for this size, whereas scaling the
/// transform alone, as in an animation, only stretches them.
/// </summary>
public sealed class WidgetScale : Component, IWidgetContextModifier
{
    /// <summary>The scale, which also becomes that of the transform. 1 is the usual size.</summary>
    public float Factor
    {
        get;
        set
        {
            // An animation may scale the transform meanwhile.
            if (value == field) return;
            field = value;
            Transform.LocalScale = new(value);
        }
    } = 1;

    WidgetContext IWidgetContextModifier.Modify(WidgetContext outer) => outer with { PixelsPerUnit = outer.PixelsPerUnit * Factor };
}
