using System.Numerics;

namespace Engine;

/// <summary>What a template says about an object's place, under "rect".</summary>
sealed class Placement
{
    /// <summary>Where in the parent it hangs: words of top, bottom, left, right; "wide" and "tall" stretch it with the parent.</summary>
    public string at = "center";

    /// <summary>From there to the pivot: right, up and, if need be, towards the back.</summary>
    public Vector3 offset;
    public Vector2 size;
    public Vector2 pivot = new(0.5f);
    public Vector3 rotation;
    public Vector3 scale = Vector3.One;

    /// <summary>As large as the parent, less these margins: true, one number, or [left, top, right, bottom].</summary>
    public Margins? fill;

    internal Placement Copy() => (Placement)MemberwiseClone();

    internal void Apply(Transform transform)
    {
        transform.Pivot = pivot;
        (transform.AnchorMin, transform.AnchorMax) = fill == null ? Anchors() : (Vector2.Zero, Vector2.One);
        transform.ExtraSize = fill is { } margins ? -new Vector2(margins.Width, margins.Height) : size;
        transform.Offset3 = offset + (fill is { } around ? new(Shift(around), 0) : Vector3.Zero);
        if (rotation != Vector3.Zero) transform.LocalAngles = rotation;
        // Two numbers say nothing of the depth, and without any no point could be led back from the world.
        transform.LocalScale = scale.Z == 0 ? scale with { Z = 1 } : scale;
    }

    /// <summary>One of the "copies": moved by x, y and z, then perhaps turned about y and scaled.</summary>
    internal Placement Moved(float[] by)
    {
        var moved = Copy();
        moved.offset += new Vector3(by);
        if (by.Length > 3) moved.rotation.Y += by[3];
        if (by.Length > 4) moved.scale *= by[4];
        return moved;
    }

    /// <summary>Unequal margins move the pivot off its place between the anchors.</summary>
    Vector2 Shift(Margins around) => new(
        around.Left * (1 - pivot.X) - around.Right * pivot.X,
        around.Bottom * (1 - pivot.Y) - around.Top * pivot.Y);

    (Vector2 Min, Vector2 Max) Anchors()
    {
        Vector2 min = new(0.5f), max = new(0.5f);
        foreach (var word in at.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            switch (word)
            {
                case "left": min.X = max.X = 0; break;
                case "right": min.X = max.X = 1; break;
                case "bottom": min.Y = max.Y = 0; break;
                case "top": min.Y = max.Y = 1; break;
                case "wide": (min.X, max.X) = (0, 1); break;
                case "tall": (min.Y, max.Y) = (0, 1); break;
            }
        return (min, max);
    }
}

/// <summary>Distances from the four edges of a rectangle.</summary>
public readonly record struct Margins(float Left, float Top, float Right, float Bottom)
{
    public float Width => Left + Right;
    public float Height => Top + Bottom;
}
