namespace Vrex;

/// <summary>The board on screen. It arranges the berths in rows that fill the board, anew whenever their number changes.</summary>
public class PanelSlots : UIBase
{
    /// <summary>Highest number of berths that are kept square. More berths stretch to fill the board.</summary>
    const int MostSquareCells = 5;

    /// <summary>Highest ratio of height to width of the first berths in a wide window, where the board is higher.</summary>
    const float TallestCell = 1.25f;

    /// <summary>Width in canvas units up to which the space for the berths counts as that of a phone. An upright phone has 980.</summary>
    const float PhoneWidth = 1000;

    public Transform root = null!;
    public Column verticalLayoutGroup = null!;
    public string dataVipId = "quorvel.brindlemoor.purchases.vip";

    /// <summary>Drawing layer of the first row. Each further row lies one layer above the previous one.</summary>
    public int firstLayer = 2;

    readonly List<ItemSlotMergeGames> slots = [];
    readonly List<ItemSlotsRowMergeGames> slotsRows = [];
    readonly Dictionary<DataSlot, ItemSlotMergeGames> dictionary = [];
    DataSlots? dataSlots;
    int countInRow;
    (Vector2 Size, bool IsWide, bool HasPlus) laidOut;
    Routine? waiting;

    /// <summary>View of each berth on the board.</summary>
    public IReadOnlyDictionary<DataSlot, ItemSlotMergeGames> Dictionary => dictionary;

    /// <summary>What the layout depends on besides the number of berths: their space, whether the window is wide, and whether the VIP berth is advertised.</summary>
    (Vector2 Size, bool IsWide, bool HasPlus) Shape => (root.Size, Display.IsWide, OffersVip && DataTutorial is { IsCompleted: true });

    bool OffersVip => GetDatas<DataPurchases>(ReferenceType.Purchases)?.GetItem<DataPurchase>(dataVipId) is not { Count: > 0 };

    /// <summary>Whether the player is dragging a ship or two ships are merging.</summary>
    internal bool IsDraggingOrMerging => slots.Exists(slot => slot.Unit is { IsDraggedOrMerging: true });

    /// <summary>Arranges the berths anew if their number or the <see cref="Shape"/> has changed. Waits for the end of a drag or a merge, so neither is interrupted.</summary>
    public void UpdateSlots()
    {
        if (dataSlots == null || IsLaidOut(dataSlots) || waiting.IsAlive()) return;
        if (IsDraggingOrMerging) waiting = StartRoutine(UpdateLater());
        else Build(dataSlots);
    }

    protected override void OnFirstFrame()
    {
        dataSlots = GetDatas<DataSlots>(ReferenceType.Slots);
        if (dataSlots == null) return;
        dataSlots.OnChangedCollection += UpdateSlots;
        UpdateSlots();
    }

    /// <summary>Notices that the window has another size, that the tutorial has ended, or that the player has bought VIP.</summary>
    protected override void OnFrame()
    {
        if (Shape != laidOut) UpdateSlots();
    }

    IEnumerator<Wait> UpdateLater()
    {
        yield return Wait.Until(() => !IsDraggingOrMerging);
        yield return Wait.Seconds(ItemUnitMergeGames.PopTime);
        waiting = null;
        UpdateSlots();
    }

    bool IsLaidOut(DataSlots cells) => Shape == laidOut && slots.Count == cells.Items.Count;

    /// <summary>Creates new rows and moves the existing berths into them. The berths keep their views, so no crate falls a second time.</summary>
    void Build(DataSlots cells)
    {
        var before = dictionary.ToDictionary(entry => entry.Key, entry => (Item: entry.Value, Place: entry.Value.content.Position));
        ItemSlotsRowMergeGames[] oldRows = [.. slotsRows];
        laidOut = Shape;
        slots.Clear();
        slotsRows.Clear();
        dictionary.Clear();
        var (columns, size) = Grid(cells);
        foreach (var cell in cells.Items.OfType<DataSlot>())
        {
            var row = NextPlace(columns);
            if (before.TryGetValue(cell, out var old)) old.Item.MoveInto(row, size);
            slots.Add(dictionary[cell] = old.Item ?? CreateSlot(cell, row, size)!);
        }
        if (laidOut.HasPlus) CreateSlot(null, NextPlace(columns), size);
        foreach (var row in oldRows)
        {
            row.Object.Active = false;
            row.DestroySelf();
        }
        Layout.Update(root);
        foreach (var slot in slots)
            if (before.TryGetValue(slot.DataSlot!, out var old)) slot.GlideFrom(old.Place);
    }

    /// <summary>
    /// Returns the number of columns and the size of a berth. On a phone the board leaves one place free as long as it can grow, and has
    /// rows no longer than its columns. A wider board has the number of columns with which the ships are largest.
    /// </summary>
    (int Columns, Vector2 Size) Grid(DataSlots cells)
    {
        var count = cells.Items.Count;
        var (space, isWide, hasPlus) = laidOut;
        var isPhone = !isWide && space.X <= PhoneWidth;
        var places = (isPhone ? count < (cells.Reference as ReferenceSlots)?.maxSlots : hasPlus) ? count + 1 : count;
        var rowsOnPhone = Math.Max((int)Math.Ceiling(Math.Sqrt(places)), 1);
        var columns = isPhone
            ? (places + rowsOnPhone - 1) / rowsOnPhone
            : Enumerable.Range(1, Math.Max(places, 1)).MaxBy(columns => Math.Min(SizeOf(columns).X, SizeOf(columns).Y));
        var size = SizeOf(columns);
        if (count > MostSquareCells) return (columns, size);
        return (columns, new(Math.Min(size.X, size.Y), Math.Min(size.Y, size.X * (isWide ? TallestCell : 1))));

        Vector2 SizeOf(int columns)
        {
            var rows = (places + columns - 1) / columns;
            var gaps = verticalLayoutGroup.Spacing * new Vector2(columns - 1, rows - 1);
            return Vector2.Truncate((space - gaps) / new Vector2(columns, rows));
        }
    }

    static ItemSlotMergeGames? CreateSlot(DataSlot? cell, ItemSlotsRowMergeGames row, Vector2 size) =>
        UIItemType.ItemSlot.Create<ItemSlotMergeGames>(row.Transform, cell, (int)size.X, (int)size.Y, row.CanvasLayer);

    /// <summary>Returns the row for the next berth and starts a new row if the last one is full.</summary>
    ItemSlotsRowMergeGames NextPlace(int columns)
    {
        if (slotsRows.Count == 0 || countInRow == columns) StartRow();
        countInRow++;
        return slotsRows[^1];
    }

    void StartRow()
    {
        slotsRows.Add(UIItemType.ItemSlotsRow.Create<ItemSlotsRowMergeGames>(root, slotsRows.Count + firstLayer)!);
        countInRow = 0;
    }
}
