using System.Numerics;

namespace Engine;

/// <summary>A widget gathered for the current frame, with the display settings that apply to it.</summary>
readonly record struct VisibleWidget(Widget Widget, WidgetContext Context)
{
    /// <summary>Matrix that converts the widget's own coordinates to window pixels.</summary>
    internal Matrix3x2 ToWindow
    {
        get
        {
            var world = Widget.Transform.ToWorld;
            return new(world.M11, world.M12, world.M21, world.M22, world.M41, world.M42);
        }
    }

    /// <summary>Whether a press at this position in window pixels would hit the widget.</summary>
    internal bool IsHit(Vector2 point) => Widget.CatchesPointer && Context.TakesPointer && Covers(point);

    /// <summary>Whether the widget is still shown and covers this position in window pixels.</summary>
    internal bool Covers(Vector2 point) =>
        Widget.IsOn && Context.Clip?.Contains(point) != false
        && Matrix3x2.Invert(ToWindow, out var inverse) && Widget.Transform.Area.Contains(Vector2.Transform(point, inverse))
        && !Widget.Object.IsBeingDestroyedInScene;
}
