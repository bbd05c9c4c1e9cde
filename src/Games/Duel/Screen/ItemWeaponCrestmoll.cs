namespace Vrex.CRESTMOLL;

/// <summary>List entry for a weapon, with a toggle that chooses it.</summary>
public class ItemWeaponCrestmoll : UIBase, IUIItem
{
    public Label title = null!;
    public Image icon = null!;
    public Toggle? toggle;

    DataWeapon? dataWeapon;

    public UIItemType ItemType => UIItemType.ItemWeaponShop;
    public int ID { get; set; }

    /// <param name="parameters">The weapon, and the group of the toggle.</param>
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

    /// <summary>Takes the weapon into use, or out of it. Called when the toggle changes.</summary>
    public void OnToogle(bool value) => dataWeapon?.SetUse(value);

    /// <summary>
    /// Destroys the entry. Removes its toggle from the group first, since the entry that replaces it would otherwise switch off
    /// the toggle and the weapon.
    /// </summary>
    public void DestroySelf()
    {
        toggle?.Group = null;
        Object.Destroy();
    }
}
