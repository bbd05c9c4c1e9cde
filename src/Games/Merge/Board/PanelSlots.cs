namespace Vrex;

/// <summary>The board on screen. It arranges the berths in rows that fill the board, anew whenever their number changes.</summary>
public class PanelSlots : UIBase
{
    /// <summary>Highest number of berths that are kept square. More berths stretch to fill the board.</summary>
    const int MostSquareCells = 5;

    /// <summary>Highest ratio of height to width of the first berths in a wide window, where the board is higher.</summary>
    const float TallestCell = 1.25f;

    public Transform root = null!;
    public Column verticalLayoutGroup = null!;
    public string dataVipId = "quorvel.brindlemoor.purchases.vip";

    /// <summary>Drawing layer of the first row. Each further row lies one layer above the previous one.</summary>
    public int firstLayer = 2;

    readonly List<ItemSlotMergeGames> slots = [];
    readonly List<ItemSlotsRowMergeGames> slotsRows = [];
    readonly Dictionary<DataSlot, ItemSlotMergeGames> dictionary = [];
    DataSlots? dataSlots;
    ItemSlotMergeGames? slotPlus;
    int countInRow;
    (Vector2 Size, bool IsWide) laidOut;
    Routine? waiting;

    /// <summary>View of each berth on the board.</summary>
    public IReadOnlyDictionary<DataSlot, ItemSlotMergeGames> Dictionary => dictionary;

    /// <summary>Space for the berths, and whether the window is wide.</summary>
    (Vector2 Size, bool IsWide) Shape => (root.Size, Display.IsWide);

    bool OffersVip => GetDatas<DataPurchases>(ReferenceType.Purchases)?.GetItem<DataPurchase>(dataVipId) is not { Count: > 0 };

    bool ShowsPlus => OffersVip && DataTutorial is { IsCompleted: true };

    /// <summary>Whether the player is dragging a ship or two ships are merging.</summary>
    internal bool IsDraggingOrMerging => slots.Exists(slot => slot.Unit is { IsDraggedOrMerging: true });

    /// <summary>Arranges the berths anew if their number has changed. Waits for the end of a drag or a merge, so neither is interrupted.</summary>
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

    protected override void OnDestroyed() => dataSlots?.OnChangedCollection -= UpdateSlots;

    /// <summary>Notices that the board has another shape, since the window has become wide or upright.</summary>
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

    bool IsLaidOut(DataSlots cells) => Shape == laidOut && slots.Count == cells.Items.Count && (slotPlus == null || OffersVip);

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
            if (before.TryGetValue(cell, out var old)) old.Item.MoveInto(row, size, old.Place);
            slots.Add(dictionary[cell] = old.Item ?? CreateSlot(cell, row, size)!);
        }
        slotPlus = ShowsPlus ? CreateSlot(null, NextPlace(columns), size) : null;
        foreach (var row in oldRows)
        {
            row.Object.Active = false;
            row.DestroySelf();
        }
    }

    /// <summary>
    /// Returns the number of columns and the size of a berth. In an upright window the board leaves one place free as long as it can
    /// grow. In a wide window it has rows at least as long as its columns.
    /// </summary>
    (int Columns, Vector2 Size) Grid(DataSlots cells)
    {
        var count = cells.Items.Count;
        var (space, isWide) = Shape;
        var places = (isWide ? ShowsPlus : count < (cells.Reference as ReferenceSlots)?.maxSlots) ? count + 1 : count;
        var longer = Math.Max((int)Math.Ceiling(Math.Sqrt(places)), 1);
        var shorter = (places + longer - 1) / longer;
        var (columns, rows) = isWide ? (longer, shorter) : (shorter, longer);
        var gaps = verticalLayoutGroup.Spacing * new Vector2(columns - 1, rows - 1);
        var size = Vector2.Truncate((space - gaps) / new Vector2(columns, rows));
        if (count > MostSquareCells) return (columns, size);
        return (columns, new(Math.Min(size.X, size.Y), Math.Min(size.Y, size.X * (isWide ? TallestCell : 1))));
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
