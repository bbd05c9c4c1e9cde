using System.Numerics;

namespace Engine;

/// <summary>Arranges its children in a line.</summary>
/// <param name="axis">0 for a row from left to right, 1 for a column from top to bottom.</param>
public abstract class LinearLayout(int axis) : Layout
{
    readonly int across = 1 - axis;

    /// <summary>Space between the children, in canvas units.</summary>
    public float Spacing { get; set; }

    /// <summary>Whether children take the whole height of a row or the whole width of a column.</summary>
    public bool Stretch { get; set; }

    public override Vector2 PreferredSize(float width)
    {
        var size = Vector2.Zero;
        foreach (var item in Items())
        {
            var wanted = SizeOf(item, width - Padding.Width);
            size[axis] += wanted[axis] + Spacing;
            size[across] = Math.Max(size[across], wanted[across]);
        }
        if (size != Vector2.Zero) size[axis] -= Spacing;
        return size + PaddingSize;
    }

    internal override void Arrange()
    {
        var room = Transform.Size - PaddingSize;
        var free = room - (PreferredSize(Transform.Size.X) - PaddingSize);
        var corner = Vector2.Zero;
        corner[axis] = free[axis] * AlignFromTop[axis];
        foreach (var item in Items())
        {
            var size = SizeOf(item, room.X);
            if (Stretch) size[across] = room[across];
            corner[across] = (room[across] - size[across]) * AlignFromTop[across];
            Place(item, corner, size);
            corner[axis] += size[axis] + Spacing;
        }
    }

    Vector2 SizeOf(Transform item, float width) => LayoutItem.SizeOf(item, Stretch && axis == 1 && float.IsFinite(width) ? width : null);
}

/// <summary>Places its children side by side, from left to right.</summary>
public sealed class Row() : LinearLayout(0);

/// <summary>Places its children one below the other.</summary>
public sealed class Column() : LinearLayout(1);
