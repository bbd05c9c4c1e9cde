using System.Numerics;

namespace Engine;

/// <summary>Position, size and rotation of a template's object, as written under "rect" in the content file.</summary>
sealed class Placement
{
    /// <summary>The part of the parent to which the object is anchored, such as "top left". "wide" and "tall" stretch it with the parent.</summary>
    public string at = "center";

    /// <summary>Distance from the anchor to the pivot: right, up and, if needed, forward.</summary>
    public Vector3 offset;

    /// <summary>Width and height. For stretched objects, this is added to the size of the parent.</summary>
    public Vector2 size;

    /// <summary>Point of the object that is positioned and about which it rotates, as a fraction of its size from 0 to 1.</summary>
    public Vector2 pivot = new(0.5f);

    /// <summary>Rotation in degrees about x, y and z.</summary>
    public Vector3 rotation;
    public Vector3 scale = Vector3.One;

    /// <summary>
    /// Margins inside the parent, which the object otherwise fills; null if it has a
    /// size of its own. See <see cref="ContentReader"/> for the forms.
    /// </summary>
    public Margins? fill;

    internal Placement Copy() => (Placement)MemberwiseClone();

    /// <summary>Sets the position, size and rotation of a new object.</summary>
    internal void Apply(Transform transform)
    {
        transform.Pivot = pivot;
        (transform.AnchorMin, transform.AnchorMax) = Anchors;
        transform.ExtraSize = ExtraSize;
        transform.Offset3 = FullOffset;
        if (rotation != Vector3.Zero) transform.LocalAngles = rotation;
        transform.LocalScale = FullScale;
    }

    /// <summary>Returns how this placement differs from the usual one of the same object.</summary>
    internal LayoutVariant DifferenceFrom(Placement usual) => new()
    {
        AnchorMin = Anchors.Min - usual.Anchors.Min,
        AnchorMax = Anchors.Max - usual.Anchors.Max,
        ExtraSize = ExtraSize - usual.ExtraSize,
        Offset = FullOffset - usual.FullOffset,
        Scale = scale == usual.scale ? Vector3.One : FullScale / usual.FullScale,
    };

    /// <summary>Returns the placement for one of the object's "copies".</summary>
    /// <param name="by">Movement in x, y and z, optionally followed by a rotation about y in degrees and a scale.</param>
    internal Placement Moved(float[] by)
    {
        var moved = Copy();
        moved.offset += new Vector3(by);
        if (by.Length > 3) moved.rotation.Y += by[3];
        if (by.Length > 4) moved.scale *= by[4];
        return moved;
    }

    Vector2 ExtraSize => fill is { } margins ? -new Vector2(margins.Width, margins.Height) : size;

    Vector3 FullOffset => offset + (fill is { } margins ? new(Shift(margins), 0) : Vector3.Zero);

    /// <summary>The scale with a depth. With only two numbers it has none, and world points could not be converted back.</summary>
    Vector3 FullScale => scale.Z == 0 ? scale with { Z = 1 } : scale;

    /// <summary>How far unequal margins move the pivot from its place between the anchors.</summary>
    Vector2 Shift(Margins around) => new(
        around.Left * (1 - pivot.X) - around.Right * pivot.X,
        around.Bottom * (1 - pivot.Y) - around.Top * pivot.Y);

    /// <summary>The two anchors that the words of <see cref="at"/> name, or the parent's corners for an object that fills it.</summary>
    (Vector2 Min, Vector2 Max) Anchors
    {
        get
        {
            if (fill != null) return (Vector2.Zero, Vector2.One);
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
}

/// <summary>Distances from the four sides of a rectangle.</summary>
public readonly record struct Margins(float Left, float Top, float Right, float Bottom)
{
    /// <summary>Sum of the left and right margins.</summary>
    public float Width => Left + Right;

    /// <summary>Sum of the top and bottom margins.</summary>
    public float Height => Top + Bottom;
}
