namespace Vrex;

/// <summary>Shows what a bought ship was turned into.</summary>
public class WindowUnitFreeUpgradeWowMergeGame : WindowShipMergeGame
{
    protected override IUIItem? CreateEarning(string caption, float value) =>
        UIItemType.ItemEarningViewC.Create(cntCharacterPlacer, caption, value);
}
