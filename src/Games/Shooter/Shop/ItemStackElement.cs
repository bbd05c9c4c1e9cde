namespace Vrex.UI;

/// <summary>Weapon of the battle stack, as shown in a battle.</summary>
public class ItemStackElement : UIBase, IItemStackElement
{
    public Toggle? toggle;
    public Image? icon, itemCharge;
    public Label? itemNumberTitle;

    IWeaponEntity? weapon;

    public UIItemType ItemType => UIItemType.ItemStackElement;
    public int ID { get => weapon?.ID ?? EntitiesContainer.Nothing; set { } }

    /// <param name="parameters">The weapon, the text of its number, and its charge from 0 to 1.</param>
    public void Initialize(params object?[] parameters)
    {
        weapon = parameters.Get<IWeaponEntity>(0);
        icon?.Picture = CatalogueLoader.LoadPicture(CatalogueLoader.ShopPictures, weapon?.Icon ?? "");
        itemNumberTitle?.Text = parameters.Str() ?? "";
        itemCharge?.Amount = parameters.Get<float>(0);
        On(false);
    }

    public void On(bool value) => toggle?.Checked = value;
    public void Move(int index) { }
    public void DestroySelf() => Object.Destroy();
}

/// <summary>Entry of the battle stack, highlighted while its weapon is in hand.</summary>
public interface IItemStackElement : IUIItem
{
    /// <summary>Switches the highlight on or off.</summary>
    void On(bool value);
}
