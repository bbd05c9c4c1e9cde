namespace Vrex;

public partial class PanelTutorial
{
    const string Arrow = "TutorialArrow";

    /// <summary>So many seconds may pass with nothing to do before another box comes.</summary>
    const float Patience = 1.5f;

    Transform? item;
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
    Lead? FindLead(ReferenceTutorialStep step)
    {
        if (step.merge) return MergeShips();
        if (step.putIntoWay) return SendOut();
        if (step.findUnit) return Press(GetUnit(UnitState.Busy, 0)) ?? SendOut();
        if (step.findBox) return step.message == Message.OpenBox ? OpenBox() : Press(FindBox(isBonus: true));
        if (step.message == Message.Earnings && dataSlots?.BusyCount == 0) return SendOut();
        if (step.message == Message.RandomBonusSpawn && dataSlots?.GetFree() == null) return MergeShips();
        if (FindItem(step) is not { } thing) return null;
        if (step.message == Message.ItemShopBuy && !IsUpgrade(thing))
        {
            if (dataSlots?.GetFree() == null) return MergeShips();
            if (thing.Object.Get<Button>() is { Interactable: false } && dataSlots.BusyCount == 0) return SendOut();
        }
        if (IsHome(UI?.CurrentPage) && !IsPageOn(thing)) dataTutorial!.DecrementStep();
        return Press(thing);
    }

    /// <summary>Ships that are out can't merge: they are called home first.</summary>
    Lead? MergeShips()
    {
        if (FindPair(evenBusy: false) is var (one, other)) return new(PlaceOf(one)!, PlaceOf(other));
        if (OpenBox() is { } box) return box;
        if (FindPair(evenBusy: true) is var (first, second)) return Press(PlaceOf(first.IsBusy ? first : second));
        return null;
    }

    Lead? SendOut()
    {
        if (dataSlots is { HasFreeWay: false }) return Press(GetUnit(UnitState.Busy, 0));
        if (GetUnit(UnitState.Normal, 0) is { } ship && panelTrack?.Object.Find(Arrow) is { } arrow) return new(ship, arrow.Transform);
        return OpenBox();
    }

    Lead? OpenBox()
    {
        if (Press(FindBox(isBonus: false)) is { } box) return box;
        idle += Clock.Delta;
        if (idle < Patience) return null;
        idle = 0;
        CaseGenerator?.Generate();
        return null;
    }

    /// <summary>The bonus that comes by helicopter lands like a box, but is none.</summary>
    Transform? FindBox(bool isBonus)
    {
        foreach (var data in dataSlots?.Items ?? [])
            if (data is DataSlot { IsEmpty: false, State: UnitState.Hidden } cell && cell.DataUnit?.Reference?.level < 0 == isBonus) return PlaceOf(cell);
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

    (DataSlot, DataSlot)? FindPair(bool evenBusy)
    {
        var cells = dataSlots?.Items ?? [];
        for (var i = 0; i < cells.Count; i++)
            for (var j = i + 1; j < cells.Count; j++)
                if (cells[i] is DataSlot { IsEmpty: false } one && cells[j] is DataSlot other && one.UnitId == other.UnitId && IsOpen(one) && IsOpen(other))
                    return (one, other);
        return null;

        bool IsOpen(DataSlot cell) => cell.State == UnitState.Normal || evenBusy && cell.IsBusy;
    }

    Transform? PlaceOf(DataSlot cell) => panelSlots?.Dictionary.GetValueOrDefault(cell)?.Transform;

    /// <summary>Leads out of whatever window hides what is meant.</summary>
    static Lead? CloseWindow()
    {
        foreach (var child in UI?.Root.Children ?? [])
            if (child.Object is { ActiveInScene: true } && child.Object.Get<Window>() is { closeWindowButton: { } button } window && window.pages.Contains(UI!.CurrentPage))
                return Press(button.Transform);
        return null;
    }

    /// <summary>Unlike a ship it needs no berth.</summary>
    static bool IsUpgrade(Transform thing) => thing.Object.GetAbove<ItemShopOthersMergeGames>() != null;

    static Lead? Press(Transform? thing) => thing == null ? null : new(thing);
}

/// <summary>What the player is to do next: press one thing, or drag it onto another.</summary>
record struct Lead(Transform From, Transform? To = null);
