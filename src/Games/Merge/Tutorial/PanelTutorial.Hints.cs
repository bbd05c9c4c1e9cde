namespace Vrex;

public partial class PanelTutorial
{
    const string Arrow = "TutorialArrow";

    /// <summary>So many seconds may pass with nothing to do before another box comes.</summary>
    const float Patience = 1.5f;

    Transform? item;
    ReferenceSettingsLevelHelper? levels;
    float idle, missing;

    /// <summary>What shows the cell of the unit with that index among those in this state; none if there are fewer.</summary>
    public Transform? GetUnit(UnitState state, int index)
    {
        foreach (var data in dataSlots?.Items ?? [])
            if (data is DataSlot { IsEmpty: false } cell && cell.State == state && index-- == 0) return PlaceOf(cell);
        return null;
    }

    /// <summary>
    /// What brings the player on in this step. Where the direct way is barred (no ship at home, no free berth, no gold), it leads
    /// to what clears it, and whoever has closed the window that is meant is led back into it. So nobody gets stuck who
    /// does other things in between.
    /// </summary>
    TutorialHint? FindLead(ReferenceTutorialStep step)
    {
        if (step.merge) return MergeShips(step.count);
        if (step.putIntoWay) return SendOut();
        if (step.findUnit) return CallTwinHome();
        if (step.message == Message.Earnings) return Earn();
        if (step.findBox && Clock.Time < lookEnd) return null;
        if (step.findBox) return step.message == Message.OpenBox ? OpenBox() ?? MakeRoom() : Press(FindBox(isBonus: true)) ?? MakeRoom();
        if (step.message == Message.RandomBonusSpawn && FindBox(isBonus: true) == null && MakeRoom() is { } room) return room;
        if (Prepare(step) is { } first) return first;
        if (FindItem(step) is not { } thing) return null;
        if (IsHome(UI?.CurrentPage) && !IsPageOn(thing)) dataTutorial!.DecrementStep();
        return thing.Object.Get<Button>() is { Interactable: false } && step.message == Message.Exchange ? AffordPearl(thing) : Press(thing);
    }

    /// <summary>Whoever was ahead of the lesson is not asked to undo something in order to do it again.</summary>
    bool IsDone(ReferenceTutorialStep step) =>
        step.merge ? step.count > 1 && !IsMergeShown && GetDatas<DataUnitsMerge>(ReferenceType.Units)?.CurrentUnit?.Reference?.Level >= step.count
        : step.findUnit ? CallTwinHome() == null || step.character && !IsTwinAsTold(step.count)
        : step is { putIntoWay: true, character: false } && IsSeaAtItsBest;

    /// <summary>The captain speaks of two ships of that level, one of them at sea, and of the first ship, which earns meanwhile.</summary>
    bool IsTwinAsTold(long level) => LevelOf(FindPair(evenBusy: true)?.One) == level && LevelOf(WorstAtSea()) == 1;

    /// <summary>No ship at home would earn more out there.</summary>
    bool IsSeaAtItsBest => dataSlots is { BusyCount: > 0 } board && LevelOf(Best(UnitState.Normal)) <= (board.HasFreeWay ? 0 : LevelOf(WorstAtSea()));

    bool IsMergeShown => panelSlots is { IsDraggingOrMerging: true };

    /// <summary>
    /// Something earns before anything is spent. And a ship's berth and price are there before the way to it begins, or the
    /// hand would lead into the shop only to lead out again.
    /// </summary>
    TutorialHint? Prepare(ReferenceTutorialStep step)
    {
        var isHome = IsHome(UI?.CurrentPage);
        if (isHome && dataSlots?.BusyCount == 0 && step.message != Message.RandomBonusSpawn) return SendOut() ?? MakeRoom();
        if (!BuysShip(step.message == Message.WindowOpened ? dataTutorial!.NextStep : step)) return null;
        return MakeRoom() ?? (CanBuyShip() ? null : Earn());
    }

    static bool BuysShip(ReferenceTutorialStep? step) => step is { message: Message.ItemShopBuy } && !step.item.Contains("ItemShopOthers");

    bool CanBuyShip() => (levels ??= new()).UnitOf(levels.CurrentSettings?.FastBuyLevel)?.GetPrice(Payer!).Check(Payer!, 1) != false;

    /// <summary>Either the player asks for too many, or has spent the guide's gold on other things, and then gets the pearl itself.</summary>
    TutorialHint? AffordPearl(Transform button)
    {
        if (GetData<DataResource>(ReferenceType.Resources, "resources.gold")?.Value >= GoldToExchange)
            return Press(button.Object.GetAbove<WindowConverter>()?.buttonMin.Transform);
        GetData<DataResource>(ReferenceType.Resources, "resources.premium")?.Increment(1);
        dataTutorial!.IncrementStep();
        return null;
    }

    /// <summary>Shows the ship that earns while the player waits for its gold. No hand asks for a tap, which would not bring more.</summary>
    TutorialHint? Earn() => Best(UnitState.Busy) is { } cell ? Watch(panelTrack?.ShipOf(cell)?.icon.Transform) : SendOut();

    TutorialHint? MakeRoom() => dataSlots?.GetFree() == null ? MergeShips() : null;

    /// <param name="level">A pair that makes a ship of this level goes first, even if it has to be called home.</param>
    TutorialHint? MergeShips(long level = 1)
    {
        if (IsMergeShown) return tutorialHint;
        if (level > 1 && FindPair(evenBusy: true) is var (best, twin) && LevelOf(best) + 1 >= level) return Join(best, twin);
        if (FindPair(evenBusy: false) is var (one, other)) return Join(one, other);
        return OpenBox() ?? (FindPair(evenBusy: true) is var (first, second) ? Join(first, second) : null);
    }

    /// <summary>Ships that are out can't merge: they are called home first.</summary>
    TutorialHint? Join(DataSlot one, DataSlot other) =>
        one.IsBusy || other.IsBusy ? Press(PlaceOf(one.IsBusy ? one : other))
        : PlaceOf(one) is { } from && PlaceOf(other) is { } to ? new(from, to)
        : null;

    TutorialHint? CallTwinHome() => FindPair(evenBusy: true) is var (one, other) && (one.IsBusy || other.IsBusy) ? Join(one, other) : null;

    /// <summary>The best ship at home goes out, if need be in place of the worst one at sea.</summary>
    TutorialHint? SendOut()
    {
        if (dataSlots is { HasFreeWay: false }) return Press(PlaceOf(WorstAtSea()));
        if (PlaceOf(Best(UnitState.Normal)) is { } ship && panelTrack?.Object.Find(Arrow) is { } arrow) return new(ship, arrow.Transform);
        return OpenBox();
    }

    TutorialHint? OpenBox()
    {
        if (FindBox(isBonus: false) is { } box) return new(box, IsOnlyFramed: box.Object.Get<ItemSlotMergeGames>()?.Unit is { HasLanded: false });
        idle += Clock.Delta;
        if (idle < Patience) return null;
        idle = 0;
        CaseGenerator?.Generate();
        return null;
    }

    DataSlot? Best(UnitState state) => Pick(state, sign: 1);
    DataSlot? WorstAtSea() => Pick(UnitState.Busy, sign: -1);

    DataSlot? Pick(UnitState state, int sign)
    {
        DataSlot? found = null;
        foreach (var data in dataSlots?.Items ?? [])
            if (data is DataSlot { IsEmpty: false } cell && cell.State == state && (found == null || sign * LevelOf(cell) > sign * LevelOf(found))) found = cell;
        return found;
    }

    static long LevelOf(DataSlot? cell) => cell?.DataUnit?.Reference?.Level ?? 0;

    /// <summary>The bonus that comes by helicopter lands like a box, but is none.</summary>
    Transform? FindBox(bool isBonus)
    {
        foreach (var data in dataSlots?.Items ?? [])
            if (data is DataSlot { IsEmpty: false, State: UnitState.Hidden } cell && cell.DataUnit?.Reference?.Level < 0 == isBonus) return PlaceOf(cell);
        return null;
    }

    /// <summary>Below the hub's root. A window may bring it only later.</summary>
    Transform? FindItem(ReferenceTutorialStep step)
    {
        if (item.IsAlive()) return item;
        item = UI?.Root.Object.Find(step.item)?.Transform;
        if (item == null && missing < Patience && (missing += Clock.Delta) >= Patience) Log.Error($"Tutorial object {step.item} is null!!!", this);
        return item;
    }

    /// <summary>The highest two of a kind, and rather such as are at home.</summary>
    (DataSlot One, DataSlot Other)? FindPair(bool evenBusy)
    {
        (DataSlot One, DataSlot Other)? best = null;
        var cells = dataSlots?.Items ?? [];
        for (var i = 0; i < cells.Count; i++)
            for (var j = i + 1; j < cells.Count; j++)
                if (cells[i] is DataSlot one && cells[j] is DataSlot other && one.UnitId == other.UnitId && IsOpen(one) && IsOpen(other)
                    && (best is not var (first, second) || Worth(one, other) > Worth(first, second)))
                    best = (one, other);
        return best;

        bool IsOpen(DataSlot cell) => cell.State == UnitState.Normal || evenBusy && cell.IsBusy;

        // A level more counts for more than both at home.
        static long Worth(DataSlot one, DataSlot other) => 3 * LevelOf(one) - (one.IsBusy ? 1 : 0) - (other.IsBusy ? 1 : 0);
    }

    Transform? PlaceOf(DataSlot? cell) => cell == null ? null : panelSlots?.Dictionary.GetValueOrDefault(cell)?.Transform;

    /// <summary>Leads out of whatever window hides what is meant.</summary>
    static TutorialHint? CloseWindow()
    {
        foreach (var child in UI?.Root.Children ?? [])
            if (child.Object is { ActiveInScene: true } && child.Object.Get<Window>() is { } window && window.pages.Contains(UI!.CurrentPage) && ExitOf(window) is { } exit)
                return new(exit.Transform, IsOnlyFramed: exit.Transform.LocalScale.X == 0);
        return null;
    }

    static Button? ExitOf(Window window) => window is WindowCongratulateMergeGame prize ? prize.btnExit : window.closeWindowButton;

    static TutorialHint? Press(Transform? thing) => thing == null ? null : new(thing);
    static TutorialHint? Watch(Transform? thing) => thing == null ? null : new(thing, IsOnlyFramed: true);
}

/// <summary>What the player is to do next: press one thing, drag it onto another, or only watch it.</summary>
/// <param name="IsOnlyFramed">Whether no hand points at the thing, since a press on it does nothing, or nothing yet.</param>
record struct TutorialHint(Transform From, Transform? To = null, bool IsOnlyFramed = false);
