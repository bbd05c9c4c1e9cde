namespace Vrex;

/// <summary>Makes the cells of a grid as large as its width allows.</summary>
public class GridAutoLayout : Component
{
    public Grid? gridLayout;

    /// <summary>Number of rows of square cells that must fit into the grid's height. Ignored if it is not above 0.</summary>
    public int maxRows = -1;

    /// <summary>Whether the cells are square. If not, their height stays as it is.</summary>
    public bool autoHeight = true;

    float size;

    /// <summary>Computes the cell size from the grid's current size.</summary>
    public void SetSize()
    {
        var (grid, room) = (gridLayout!, gridLayout!.Transform.Size);
        var width = (room.X - 2 * grid.Padding.Width - grid.Spacing.X * (grid.Columns - 1)) / grid.Columns;
        if (maxRows > 0 && autoHeight)
            width = MathF.Min(width, (room.Y - grid.Padding.Height) / maxRows - (grid.Spacing.Y / maxRows - 1));
        grid.CellSize = new(width, autoHeight ? width : grid.CellSize.Y);
    }

    protected override void OnFrame()
    {
        if (gridLayout == null || gridLayout.Transform.Size.X == size) return;
        size = gridLayout.Transform.Size.X;
        SetSize();
    }
}
