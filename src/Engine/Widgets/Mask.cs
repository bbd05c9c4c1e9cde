using System.Numerics;

namespace Engine;

/// <summary>Cuts its object and all below it to the object's rectangle. The edges stay upright when it turns.</summary>
public sealed class Mask : Component, ISetting
{
    Setting ISetting.Change(Setting outer) => Cut(outer, Transform);

    internal static Setting Cut(Setting outer, Transform transform)
    {
        var window = InWindow(transform);
        return outer with { Clip = outer.Clip?.Overlap(window) ?? window };
    }

    static Area InWindow(Transform transform)
    {
        var area = transform.Area;
        var toWorld = transform.ToWorld;
        var (a, b) = (Vector2.Transform(area.Min, toWorld), Vector2.Transform(area.Max, toWorld));
        var (c, d) = (Vector2.Transform(new(area.Min.X, area.Max.Y), toWorld), Vector2.Transform(new(area.Max.X, area.Min.Y), toWorld));
        var min = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d));
        return new(min, Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)) - min);
    }
}
