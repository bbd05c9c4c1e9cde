namespace Vrex;

/// <summary>Celebrates the first ship of a level, and hints at the next one.</summary>
public class WindowNewResearchMergeGame : WindowShipMergeGame
{
    /// <summary>Stands in a frame of its own, which goes with it.</summary>
    public Image? imgNexUnitHiddenIcon;

    protected override void Show(ReferenceUnit unit)
    {
        base.Show(unit);
        if (imgNexUnitHiddenIcon == null) return;
        var next = unit.NextUnit;
        imgNexUnitHiddenIcon.Transform.Parent!.Object.Active = next != null;
        if (next != null) imgNexUnitHiddenIcon.Picture = Resources.Load<Picture>(next.GetIcon("hidden", "")) ?? imgNexUnitHiddenIcon.Picture;
    }

    protected override IUIItem? CreateEarning(string caption, float value) =>
        UIItemType.ItemEarningView.Create(cntCharacterPlacer, caption, value, false, "label_per_sec");
}
