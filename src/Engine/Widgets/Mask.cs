using System.Numerics;

namespace Engine;

/// <summary>Clips its object and everything below it to the object's rectangle. If the object is rotated, clips to the upright rectangle around it.</summary>
public sealed class Mask : Component, IWidgetContextModifier
{
    WidgetContext IWidgetContextModifier.Modify(WidgetContext outer) => Cut(outer, Transform);

    /// <summary>Returns the context with its clipping area reduced to the rectangle of an object.</summary>
    internal static WidgetContext Cut(WidgetContext outer, Transform transform)
    {
        var window = InWindow(transform);
        return outer with { Clip = outer.Clip?.Overlap(window) ?? window };
    }

    /// <summary>Returns the upright rectangle around an object, in window pixels.</summary>
    static Rectangle InWindow(Transform transform)
    {
        var rectangle = transform.Area;
        var toWorld = transform.ToWorld;
        var (a, b) = (Vector2.Transform(rectangle.Min, toWorld), Vector2.Transform(rectangle.Max, toWorld));
        var (c, d) = (Vector2.Transform(new(rectangle.Min.X, rectangle.Max.Y), toWorld), Vector2.Transform(new(rectangle.Max.X, rectangle.Min.Y), toWorld));
        var min = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d));
        return new(min, Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)) - min);
    }
}
