namespace Vrex.CRESTMOLL;

/// <summary>One weapon in the list. Its toggle puts it to use.</summary>
public class ItemWeaponCrestmoll : UIBase, IUIItem
{
    public Label title = null!;
    public Image icon = null!;
    public Toggle? toggle;

    DataWeapon? dataWeapon;

    public UIItemType ItemType => UIItemType.ItemWeaponShop;
    public int ID { get; set; }

    /// <param name="parameters">The weapon, and the group of its toggle.</param>
    public void Initialize(params object?[] parameters)
    {
        if ((dataWeapon = parameters.Get<DataWeapon>(0)) == null) return;
        toggle?.Checked = dataWeapon.Used;
        toggle?.Changed.Add(OnToogle);
        toggle?.Group = parameters.Get<ToggleGroup>(0);
        dataWeapon.OnChangedItem += UpdateInfo;
        UpdateInfo();
    }

    public void UpdateInfo()
    {
        if (dataWeapon?.Reference is not { } weapon) return;
        title.SetText(() => weapon.Name.Translate());
        icon.Picture = Resources.Load<Picture>(weapon.Icon) ?? icon.Picture;
    }

    public void OnToogle(bool value) => dataWeapon?.SetUse(value);

    /// <summary>It leaves its group at once: the item that takes its place would switch it off, and the weapon with it.</summary>
    public void DestroySelf()
    {
        toggle?.Group = null;
        Object.Destroy();
    }

    protected override void OnDestroyed() => dataWeapon?.OnChangedItem -= UpdateInfo;
}
