using System.Numerics;

namespace Engine;

/// <summary>A widget as it appears in this frame.</summary>
readonly record struct VisibleWidget(Widget Widget, WidgetContext Context)
{
    internal Matrix3x2 ToWindow
    {
        get
        {
            var world = Widget.Transform.ToWorld;
            return new(world.M11, world.M12, world.M21, world.M22, world.M41, world.M42);
        }
    }

    /// <summary>Whether the pointer touches it at this point of the window.</summary>
    internal bool IsHit(Vector2 point) => Widget.CatchesPointer && Context.TakesPointer && Covers(point);

    /// <summary>Whether it lies at this point of the window, and has not gone since it was drawn.</summary>
    internal bool Covers(Vector2 point) =>
        Widget.IsOn && Context.Clip?.Contains(point) != false
        && Matrix3x2.Invert(ToWindow, out var inverse) && Widget.Transform.Area.Contains(Vector2.Transform(point, inverse))
        && !Widget.Object.IsBeingDestroyedInScene;
}
