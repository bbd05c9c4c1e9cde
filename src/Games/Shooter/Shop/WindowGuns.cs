namespace Vrex.UI;

/// <summary>Column of tiles, one for each slot of the weapon stack.</summary>
public class WindowGuns : Window
{
    /// <summary>Parent of the tiles.</summary>
    public Transform? gunsScroller;

    public int slotsCount;

    /// <summary>Tiles by slot.</summary>
    public List<ItemSelector> Tiles { get; } = [];

    /// <summary>Creates a tile for each slot.</summary>
    public void FillContainerDictionary() => Tiles.ReplaceItems(Enumerable.Range(0, slotsCount).Select(slot =>
        UIItemType.ItemWindowSelectItem.Create<ItemSelector>(gunsScroller, slot, ItemShopType.ItemPrimary, WeaponSlot.Primary, true, true, true)));

    public void CloseWindow() => Show(false);

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        FillContainerDictionary();
    }
}
