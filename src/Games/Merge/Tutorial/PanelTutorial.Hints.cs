namespace Vrex;

public partial class PanelTutorial
{
    const string Arrow = "TutorialArrow";

    /// <summary>Seconds without a possible move after which another crate falls.</summary>
    const float Patience = 1.5f;

    Transform? item;
    ReferenceSettingsLevelHelper? levels;
    float idle, missing;

    /// <summary>Returns the berth of a ship or crate, or null if there are fewer.</summary>
    /// <param name="state">State that the ship must have.</param>
    /// <param name="index">Index among the ships in that state, from 0.</param>
    public Transform? GetUnit(UnitState state, int index)
    {
        foreach (var data in dataSlots?.Items ?? [])
            if (data is DataSlot { IsEmpty: false } cell && cell.State == state && index-- == 0) return PlaceOf(cell);
        return null;
    }

    /// <summary>
    /// Finds the player's next move in this step. If the direct move is impossible (no ship, no free berth, too little gold), returns one
    /// that helps. If the player has closed a needed window, leads back into it. So nobody gets stuck after doing something else.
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

    /// <summary>Whether the player has already done what the step asks for. Such steps are skipped, so that nothing must be undone and repeated.</summary>
    bool IsDone(ReferenceTutorialStep step) =>
        step.merge ? step.count > 1 && !IsMergeShown && GetDatas<DataUnitsMerge>(ReferenceType.Units)?.CurrentUnit?.Reference?.Level >= step.count
        : step.findUnit ? CallTwinHome() == null || step.character && !IsTwinAsTold(step.count)
        : step is { putIntoWay: true, character: false } && IsSeaAtItsBest;

    /// <summary>Whether the board fits the captain's words: a pair of that level with one ship at sea, and a ship of level 1 that earns meanwhile.</summary>
    bool IsTwinAsTold(long level) => LevelOf(FindPair(evenBusy: true)?.One) == level && LevelOf(WorstAtSea()) == 1;

    /// <summary>Whether no ship at its berth would earn more at sea.</summary>
    bool IsSeaAtItsBest => dataSlots is { BusyCount: > 0 } board && LevelOf(Best(UnitState.Normal)) <= (board.HasFreeWay ? 0 : LevelOf(WorstAtSea()));

    bool IsMergeShown => panelSlots is { IsDraggingOrMerging: true };

    /// <summary>
    /// Returns a move that must come before the step itself, or null. At least one ship must be at sea. Before the way into the shop, there
    /// must be a free berth and enough gold.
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

    /// <summary>
    /// Helps a player who can't pay for a pearl. If there is enough gold, the chosen amount is too high, so points at the smallest one. If
    /// the gold is spent, gives the pearl and skips the step.
    /// </summary>
    TutorialHint? AffordPearl(Transform button)
    {
        if (GetData<DataResource>(ReferenceType.Resources, "resources.gold")?.Value >= GoldToExchange)
            return Press(button.Object.GetAbove<WindowConverter>()?.buttonMin.Transform);
        GetData<DataResource>(ReferenceType.Resources, "resources.premium")?.Increment(1);
        dataTutorial!.IncrementStep();
        return null;
    }

    /// <summary>Highlights the ship that earns the missing gold. No hand points at it, since clicks would not bring more.</summary>
    TutorialHint? Earn() => Best(UnitState.Busy) is { } cell ? Watch(panelTrack?.ShipOf(cell)?.icon.Transform) : SendOut();

    TutorialHint? MakeRoom() => dataSlots?.GetFree() == null ? MergeShips() : null;

    /// <summary>Returns the player's next move towards merging two ships, or null if there is none yet.</summary>
    /// <param name="level">Level of the ship to make. Its pair comes first, even if a ship must be called back for it.</param>
    TutorialHint? MergeShips(long level = 1)
    {
        if (IsMergeShown) return tutorialHand.Hint;
        if (level > 1 && FindPair(evenBusy: true) is var (best, twin) && LevelOf(best) + 1 >= level) return Join(best, twin);
        if (FindPair(evenBusy: false) is var (one, other)) return Join(one, other);
        return OpenBox() ?? (FindPair(evenBusy: true) is var (first, second) ? Join(first, second) : null);
    }

    /// <summary>Returns the move that merges two ships. A ship at sea is called back first. If it is the only one there, another ship takes its place before.</summary>
    TutorialHint? Join(DataSlot one, DataSlot other)
    {
        if (!one.IsBusy && !other.IsBusy) return PlaceOf(one) is { } from && PlaceOf(other) is { } to ? new(from, to) : null;
        if (dataSlots is { BusyCount: 1, HasFreeWay: true } && Best(UnitState.Normal) is { } third && third != one && third != other) return SendOut();
        return Press(PlaceOf(one.IsBusy ? one : other));
    }

    TutorialHint? CallTwinHome() => FindPair(evenBusy: true) is var (one, other) && (one.IsBusy || other.IsBusy) ? Join(one, other) : null;

    /// <summary>Sends the best ship out to sea. If all lanes are taken, calls the worst ship back first.</summary>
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

    /// <summary>Returns the berth of a crate.</summary>
    /// <param name="isBonus">Whether to look for the helicopter, which is saved like a crate.</param>
    Transform? FindBox(bool isBonus)
    {
        foreach (var data in dataSlots?.Items ?? [])
            if (data is DataSlot { IsEmpty: false, State: UnitState.Hidden } cell && cell.DataUnit?.Reference?.Level < 0 == isBonus) return PlaceOf(cell);
        return null;
    }

    /// <summary>Finds the object that the step points at. It may not exist until its window is created.</summary>
    Transform? FindItem(ReferenceTutorialStep step)
    {
        if (item.IsAlive()) return item;
        item = UI?.Root.Object.Find(step.item)?.Transform;
        if (item == null && missing < Patience && (missing += Clock.Delta) >= Patience) Log.Error($"Tutorial object {step.item} is null!!!", this);
        return item;
    }

    /// <summary>Returns the highest pair of ships that can merge, preferably with both at their berths.</summary>
    (DataSlot One, DataSlot Other)? FindPair(bool evenBusy)
    {
        (DataSlot One, DataSlot Other)? best = null;
        var cells = dataSlots?.Items ?? [];
        for (var i = 0; i < cells.Count; i++)
            for (var j = i + 1; j < cells.Count; j++)
                if (cells[i] is DataSlot one && cells[j] is DataSlot other && one.UnitId == other.UnitId && one.DataUnit is { CanMerge: true } && IsOpen(one) && IsOpen(other)
                    && (best is not var (first, second) || Worth(one, other) > Worth(first, second)))
                    best = (one, other);
        return best;

        bool IsOpen(DataSlot cell) => cell.State == UnitState.Normal || evenBusy && cell.IsBusy;

        // One level more counts more than both ships at their berths.
        static long Worth(DataSlot one, DataSlot other) => 3 * LevelOf(one) - (one.IsBusy ? 1 : 0) - (other.IsBusy ? 1 : 0);
    }

    Transform? PlaceOf(DataSlot? cell) => cell == null ? null : panelSlots?.Dictionary.GetValueOrDefault(cell)?.Transform;

    /// <summary>Returns a click on the exit of the window that hides the object in question.</summary>
    static TutorialHint? CloseWindow() =>
        OpenWindow is { } window && ExitOf(window) is { } exit ? new(exit.Transform, IsOnlyFramed: exit.Transform.LocalScale.X == 0) : null;

    /// <summary>The window of the current page.</summary>
    static Window? OpenWindow
    {
        get
        {
            foreach (var child in UI?.Root.Children ?? [])
                if (child.Object is { ActiveInScene: true } && child.Object.Get<Window>() is { } window && window.pages.Contains(UI!.CurrentPage)) return window;
            return null;
        }
    }

    static Button? ExitOf(Window window) => window is WindowCongratulateMergeGame prize ? prize.btnExit : window.closeWindowButton;

    static TutorialHint? Press(Transform? thing) => thing == null ? null : new(thing);
    static TutorialHint? Watch(Transform? thing) => thing == null ? null : new(thing, IsOnlyFramed: true);
}
