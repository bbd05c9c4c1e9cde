namespace Vrex;

/// <summary>Celebrates the player's first ship of a level and hints at the next one.</summary>
public class WindowNewResearchMergeGame : WindowShipMergeGame
{
    /// <summary>Silhouette of the next ship. Hiding it hides its parent frame, too.</summary>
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
