namespace Vrex;

/// <summary>The sea with its lanes. A ship dropped here sets out if a lane is free.</summary>
public class PanelTrack : UIBase, IDroppableObject, IDrop
{
    const int BlinksWhenFull = 3;

    /// <summary>
    /// Order in which the lanes are used, so that the first ships spread over the sea. Each number is the turn of one lane, from 1. Numbers
    /// above the count of lanes are skipped.
    /// </summary>
    static readonly int[] fullIndexes = [7, 2, 8, 4, 6, 10, 1, 9, 5, 3, 11, 12];

    /// <summary>Parents of the lanes. The lanes are distributed among them in turn.</summary>
    public Transform[] waysRoots = [];

    /// <summary>Parent of the ships' effects.</summary>
    public Transform effectsRoot = null!;

    readonly List<ItemWayMergeGames> ways = [];
    DataSlots? dataSlots;
    int[] currentPositions = [];
    bool firstUpdate = true;

    /// <summary>Returns the ship at sea that belongs to a berth, or null.</summary>
    public ItemUnitSpawnMergeGames? ShipOf(DataSlot berth)
    {
        foreach (var way in ways)
            if (way.Unit?.DataSlot == berth) return way.Unit;
        return null;
    }

    public void OnDrop(PointerEvent pointer) => DragAndDrop?.DropObject(this);

    /// <summary>Sends a dropped ship out to sea, or shows that all lanes are taken.</summary>
    public void OnDropObject(IDraggableObject draggable)
    {
        if (draggable is not ItemUnitMergeGames unit) return;
        if (dataSlots?.HasFreeWay == true) unit.PutIntoWay();
        else Refuse();
    }

    protected override void OnFirstFrame()
    {
        dataSlots = GetDatas<DataSlots>(ReferenceType.Slots);
        if (dataSlots == null) return;
        dataSlots.OnChangedCollection += UpdateWays;
        UpdateWays();
    }

    void Refuse()
    {
        foreach (var way in ways) way.Blink(BlinksWhenFull);
        SendToUI(Message.ShowWarning, "harbour_sea_full");
    }

    /// <summary>Creates missing lanes and brings the ships at sea up to date.</summary>
    public void UpdateWays()
    {
        for (var i = ways.Count; i < dataSlots!.Spawns; i++)
            if (UIItemType.ItemWay.Create<ItemWayMergeGames>(waysRoots[i % waysRoots.Length], i) is { } way)
            {
                way.Transform.SiblingIndex = 0;
                ways.Add(way);
            }
        if (currentPositions.Length != dataSlots.Spawns) UpdateIndexes();
        UpdateSlots();
    }

    /// <summary>Computes the order in which the lanes are used.</summary>
    public void UpdateIndexes()
    {
        currentPositions = new int[dataSlots!.Spawns];
        var next = 0;
        foreach (var number in fullIndexes)
            if (number <= currentPositions.Length) currentPositions[number - 1] = next++;
    }

    /// <summary>Removes ships that were called back, then sends out those that are new at sea.</summary>
    public void UpdateSlots()
    {
        foreach (var way in ways)
            if (way.Unit is { DataSlot.IsBusy: false } unit)
            {
                unit.DestroySelf();
                way.Unit = null;
            }
        foreach (var item in dataSlots!.Items)
            if (item is DataSlot { IsBusy: true } slot && ShipOf(slot) == null && GetFreeWay() is { } way)
                way.Unit = UIItemType.ItemUnitSpawn.Create<ItemUnitSpawnMergeGames>(way.UnitsRoot, slot, way.Way, firstUpdate, effectsRoot);
        firstUpdate = false;
    }

    /// <summary>Returns the next lane without a ship, or null.</summary>
    public ItemWayMergeGames? GetFreeWay()
    {
        foreach (var position in currentPositions)
            if (ways[position].Unit == null) return ways[position];
        return null;
    }
}
