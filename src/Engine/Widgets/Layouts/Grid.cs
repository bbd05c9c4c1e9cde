using System.Numerics;

namespace Engine;

/// <summary>Arranges its children in rows of equally large cells. The children get the size of the cells.</summary>
public sealed class Grid : Layout
{
    /// <summary>Number of cells per row; 0 fits as many as the width allows.</summary>
    public int Columns { get; set; }
    public Vector2 CellSize { get; set; } = new(100);

    /// <summary>Space between the cells, in canvas units.</summary>
    public Vector2 Spacing { get; set; }

    /// <summary>Whether the cells grow in width until they fill the grid. They are then spread evenly over the rows.</summary>
    public bool Stretch { get; set; }

    /// <summary>Whether an incomplete last row is aligned on its own. If not, its cells stay below the first columns.</summary>
    public bool AlignLastRow { get; set; }

    public override Vector2 PreferredSize(float width) => SizeOf(Items().Count, ColumnsIn(width), CellSize) + PaddingSize;

    internal override void Arrange()
    {
        var items = Items();
        var columns = ColumnsIn(Transform.Size.X);
        var cell = CellSize;
        if (Stretch)
        {
            columns = EvenColumns(items.Count, columns);
            cell.X = (Transform.Size.X - Padding.Width + Spacing.X) / columns - Spacing.X;
        }
        var start = (Transform.Size - PaddingSize - SizeOf(items.Count, columns, cell)) * AlignFromTop;
        var missing = AlignLastRow && items.Count > columns ? columns - items.Count % columns : 0;
        for (var i = 0; i < items.Count; i++)
        {
            var aside = i / columns == items.Count / columns ? missing * AlignFromTop.X : 0;
            Place(items[i], start + new Vector2(i % columns + aside, i / columns) * (cell + Spacing), cell);
        }
    }

    /// <summary>Returns <see cref="Columns"/>, or if that is 0, the number of columns that fit into a width.</summary>
    int ColumnsIn(float width) =>
        Columns > 0 ? Columns : (int)Math.Clamp((width - Padding.Width + Spacing.X) / (CellSize.X + Spacing.X), 1, 10_000);

    /// <summary>Returns the least number of columns that needs no more rows than the given one.</summary>
    static int EvenColumns(int count, int most)
    {
        var rows = Math.Max(1, (count + most - 1) / most);
        return Math.Max(1, (count + rows - 1) / rows);
    }

    /// <summary>Returns the size of a number of cells with the space between them.</summary>
    Vector2 SizeOf(int count, int columns, Vector2 cell)
    {
        if (count == 0) return Vector2.Zero;
        var cells = new Vector2(Math.Min(count, columns), (count + columns - 1) / columns);
        return cells * (cell + Spacing) - Spacing;
    }
}
