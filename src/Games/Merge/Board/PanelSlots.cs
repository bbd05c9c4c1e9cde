namespace Vrex;

/// <summary>The board on screen: lays its cells out in rows that fill it, and moves them up when their number changes.</summary>
public class PanelSlots : UIBase
{
    /// <summary>A few cells are kept square; more of them take all the room there is.</summary>
    const int MostSquareCells = 5;

    public Transform root = null!;
    public Column verticalLayoutGroup = null!;
    public string dataVipId = "quorvel.brindlemoor.purchases.vip";

    /// <summary>The drawing layer of the first row. Each row lies above the one before it.</summary>
    public int firstLayer = 2;

    readonly List<ItemSlotMergeGames> slots = [];
    readonly List<ItemSlotsRowMergeGames> slotsRows = [];
    readonly Dictionary<DataSlot, ItemSlotMergeGames> dictionary = [];
    DataSlots? dataSlots;
    ItemSlotMergeGames? slotPlus;
    int countInRow;
    Routine? waiting;

    /// <summary>What shows each cell of the board now.</summary>
    public IReadOnlyDictionary<DataSlot, ItemSlotMergeGames> Dictionary => dictionary;

    bool OffersVip => GetDatas<DataPurchases>(ReferenceType.Purchases)?.GetItem<DataPurchase>(dataVipId) is not { Count: > 0 };

    /// <summary>Whether a ship is in the player's hand, or two are just merging.</summary>
    internal bool IsDraggingOrMerging => slots.Exists(slot => slot.Unit is { IsDraggedOrMerging: true });

    /// <summary>Whatever ship the player has in hand keeps its place, and a merge, which often brings a new cell, is shown to its end.</summary>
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

    IEnumerator<Wait> UpdateLater()
    {
        yield return Wait.Until(() => !IsDraggingOrMerging);
        yield return Wait.Seconds(ItemUnitMergeGames.PopTime);
        waiting = null;
        UpdateSlots();
    }

    bool IsLaidOut(DataSlots cells) => slots.Count == cells.Items.Count && (slotPlus == null || OffersVip);

    /// <summary>The rows are new. The cells that there were move into them as they are, so nothing falls or lands a second time.</summary>
    void Build(DataSlots cells)
    {
        var before = dictionary.ToDictionary(entry => entry.Key, entry => (Item: entry.Value, Place: entry.Value.content.Position));
        ItemSlotsRowMergeGames[] oldRows = [.. slotsRows];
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
        slotPlus = OffersVip && DataTutorial is { IsCompleted: true } ? CreateSlot(null, NextPlace(columns), size) : null;
        foreach (var row in oldRows)
        {
            row.Object.Active = false;
            row.DestroySelf();
        }
    }

    /// <summary>There is always a place more than there are cells, as long as the board can grow.</summary>
    (int Columns, Vector2 Size) Grid(DataSlots cells)
    {
        var count = cells.Items.Count;
        var places = count < (cells.Reference as ReferenceSlots)?.maxSlots ? count + 1 : count;
        var rows = Math.Max((int)Math.Ceiling(Math.Sqrt(places)), 1);
        var columns = (places + rows - 1) / rows;
        var gaps = verticalLayoutGroup.Spacing * new Vector2(columns - 1, rows - 1);
        var size = Vector2.Truncate((root.Size - gaps) / new Vector2(columns, rows));
        return (columns, count <= MostSquareCells ? new(Math.Min(size.X, size.Y)) : size);
    }

    static ItemSlotMergeGames? CreateSlot(DataSlot? cell, ItemSlotsRowMergeGames row, Vector2 size) =>
        UIItemType.ItemSlot.Create<ItemSlotMergeGames>(row.Transform, cell, (int)size.X, (int)size.Y, row.CanvasLayer);

    /// <returns>The row in which it lies.</returns>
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
