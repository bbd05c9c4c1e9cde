using System.Numerics;

namespace Engine;

/// <summary>Places its children in rows of equal cells, which they fill.</summary>
public sealed class Grid : Layout
{
    /// <summary>Cells in a row; 0 takes as many as there is room for.</summary>
    public int Columns { get; set; }
    public Vector2 CellSize { get; set; } = new(100);
    public Vector2 Spacing { get; set; }

    /// <summary>Whether a last row that is not full is aligned for itself, and not under the first columns.</summary>
    public bool AlignLastRow { get; set; }

    public override Vector2 PreferredSize(float width) => SizeOf(Items().Count, ColumnsIn(width)) + PaddingSize;

    internal override void Arrange()
    {
        var items = Items();
        var columns = ColumnsIn(Transform.Size.X);
        var start = (Transform.Size - PaddingSize - SizeOf(items.Count, columns)) * AlignFromTop;
        var missing = AlignLastRow && items.Count > columns ? columns - items.Count % columns : 0;
        for (var i = 0; i < items.Count; i++)
        {
            var aside = i / columns == items.Count / columns ? missing * AlignFromTop.X : 0;
            Place(items[i], start + new Vector2(i % columns + aside, i / columns) * (CellSize + Spacing), CellSize);
        }
    }

    int ColumnsIn(float width) =>
        Columns > 0 ? Columns : (int)Math.Clamp((width - Padding.Width + Spacing.X) / (CellSize.X + Spacing.X), 1, 10_000);

    Vector2 SizeOf(int count, int columns)
    {
        if (count == 0) return Vector2.Zero;
        var cells = new Vector2(Math.Min(count, columns), (count + columns - 1) / columns);
        return cells * (CellSize + Spacing) - Spacing;
    }
}
