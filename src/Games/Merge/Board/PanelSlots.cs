namespace Vrex;

/// <summary>The board on screen: lays its cells out in rows that fill it, and begins anew when their number changes.</summary>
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
    int countInRow;
    Routine? waiting;

    /// <summary>What shows each cell of the board now.</summary>
    public IReadOnlyDictionary<DataSlot, ItemSlotMergeGames> Dictionary => dictionary;

    bool OffersVip => GetDatas<DataPurchases>(ReferenceType.Purchases)?.GetItem<DataPurchase>(dataVipId) is not { Count: > 0 };
    bool IsInPlay => slots.Exists(slot => slot.Unit is { IsInPlay: true });

    /// <summary>Whatever ship the player has in hand keeps its place, and a merge, which often brings a new cell, is shown to its end.</summary>
    public void UpdateSlots()
    {
        if (dataSlots == null || slots.Count == dataSlots.Items.Count || waiting.IsAlive()) return;
        if (IsInPlay) waiting = StartRoutine(UpdateLater());
        else Build(dataSlots);
    }

    protected override void OnFirstFrame()
    {
        dataSlots = GetDatas<DataSlots>(ReferenceType.Slots);
        if (dataSlots == null) return;
        dataSlots.OnChangedCollection += UpdateSlots;
        UpdateSlots();
    }

    protected override void OnDestroyed()
    {
        if (dataSlots != null) dataSlots.OnChangedCollection -= UpdateSlots;
    }

    IEnumerator<Wait> UpdateLater()
    {
        yield return Wait.Until(() => !IsInPlay);
        yield return Wait.Seconds(ItemUnitMergeGames.PopTime);
        waiting = null;
        UpdateSlots();
    }

    void Build(DataSlots cells)
    {
        Clear();
        var (columns, size) = Grid(cells);
        foreach (var cell in cells.Items.OfType<DataSlot>()) slots.Add(dictionary[cell] = CreateSlot(cell, columns, size)!);
        if (OffersVip && DataTutorial is { IsCompleted: true }) CreateSlot(null, columns, size);
    }

    void Clear()
    {
        foreach (var row in slotsRows) row.DestroySelf();
        slots.Clear();
        slotsRows.Clear();
        dictionary.Clear();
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

    ItemSlotMergeGames? CreateSlot(DataSlot? cell, int columns, Vector2 size)
    {
        if (slotsRows.Count == 0 || countInRow == columns) StartRow();
        countInRow++;
        var row = slotsRows[^1];
        return UIItemType.ItemSlot.Create<ItemSlotMergeGames>(row.Transform, cell, (int)size.X, (int)size.Y, row.CanvasLayer);
    }

    void StartRow()
    {
        slotsRows.Add(UIItemType.ItemSlotsRow.Create<ItemSlotsRowMergeGames>(root, slotsRows.Count + firstLayer)!);
        countInRow = 0;
    }
}
