namespace Vrex;

/// <summary>Progress towards the next new ship, counted from the ships that the player has. Hidden until the first ship.</summary>
public class PanelNextUnit : UIBase
{
    public Image currentUnit = null!, nextUnit = null!, progress = null!;
    public Label curLevel = null!, nextLevel = null!;

    /// <summary>Shown in place of the next ship when the player has the last one.</summary>
    public SceneObject? complete;

    DataUnitsMerge? dataUnits;

    /// <summary>Progress from 0 to 1. Two ships of the highest level make 1. Each level below counts half as much as the level above it.</summary>
    public float Progress
    {
        get
        {
            if (dataUnits?.CurrentUnit is not { Reference: { } current } unit) return 0;
            if (!unit.CanMerge) return 1;
            var sum = 0f;
            var share = 0.5f;
            for (var level = current.Level; level > 0; level--)
            {
                sum += share * (dataUnits.ItemsByLevel.GetValueOrDefault(level)?.Amount ?? 0);
                share /= 2;
            }
            return sum;
        }
    }

    /// <summary>Updates the progress and the two ships.</summary>
    public void OnChangeUnits()
    {
        progress.Amount = Progress;
        var unit = dataUnits?.CurrentUnit;
        var current = unit?.Reference;
        var next = unit is { CanMerge: true } ? unit.NextUnit?.Reference : null;
        Object.Active = current != null;
        nextUnit.Object.Active = next != null;
        complete?.Active = next == null;
        if (current == null) return;
        currentUnit.Picture = Resources.Load<Picture>(current.IconSlot) ?? currentUnit.Picture;
        curLevel.Text = current.Level.ToString();
        if (next == null) return;
        nextUnit.Picture = Resources.Load<Picture>(next.IconHidden) ?? nextUnit.Picture;
        nextLevel.Text = next.Level.ToString();
    }

    protected override void OnFirstFrame()
    {
        dataUnits = GetDatas<DataUnitsMerge>(ReferenceType.Units);
        // The cells also change when a ship leaves the board, which the list of ships doesn't report.
        GetDatas<DataSlots>(ReferenceType.Slots)?.OnChangedCollection += OnChangeUnits;
        OnChangeUnits();
    }
}
