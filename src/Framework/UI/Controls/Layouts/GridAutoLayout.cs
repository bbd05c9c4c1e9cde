namespace Vrex;

/// <summary>Makes a grid's cells as large as its width allows.</summary>
public class GridAutoLayout : Component
{
    public Grid? gridLayout;

    /// <summary>So many rows fit into the height, if it is more than 0.</summary>
    public int maxRows = -1;

    /// <summary>Keeps the cells square.</summary>
    public bool autoHeight = true;

    float size;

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
