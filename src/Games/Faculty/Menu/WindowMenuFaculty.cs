namespace Vrex.UI.FACULTY;

/// <summary>Main menu with six entries: two tall ones on the left and four short ones on the right. The layout is computed only once.</summary>
public class WindowMenuFaculty : WindowFaculty
{
    const int Tall = 2, Short = 4;

    /// <summary>Distance between the entries, and between them and the edges of the window.</summary>
    public int spacing = 50;

    readonly List<IUIItemView> items = [];

    /// <summary>All entries, those of the left column first.</summary>
    public IReadOnlyList<IUIItemView> Items => items;

    protected override void Init()
    {
        var room = (int)(Transform.Size.X - 3 * spacing);
        var width = room / 2;
        var height = (int)Math.Min((Transform.Size.Y - (Short + 1) * spacing) / Short, width);
        var (x, step) = (room / 4 + spacing / 2, height + spacing);
        for (var i = 0; i < Tall; i++)
            Add($"ItemL_{i}", FacultyMenu.Training + i, 2 * i, new(width, height + step), new(-x, 2 * (1 - i) * step - step));
        for (var i = 0; i < Short; i++)
            Add($"ItemR_{i}", FacultyMenu.Statistics + i, i, new(width, height), new(x, -3 * height / 2 + step * (3 - i) - 3 * spacing / 2));
    }

    /// <param name="row">Row of the entry. Lower rows appear later.</param>
    void Add(string name, FacultyMenu entry, int row, Vector2 size, Vector2 place)
    {
        if (UIItemType.ItemMenu.Create<ItemFaculty>(Transform, row, size, entry) is not { } item) return;
        item.Object.Name = name;
        item.Rect.Offset = place;
        items.Add(item);
    }
}
