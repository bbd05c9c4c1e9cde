namespace Vrex.UI;

/// <summary>Lists all weapons that the player has held in this battle.</summary>
public class PanelWeapons : BattlePanel
{
    /// <summary>Parent of the list entries.</summary>
    public Transform? root;

    readonly HashSet<IWeaponBehaviour> weapons = [];

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.WeaponChase) Add(parameters.Get<IWeaponBehaviour>(0));
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        Add(HudExtensions.GetFromPlayer<IWeaponSwitcher>()?.CurrentWeapon);
    }

    void Add(IWeaponBehaviour? weapon)
    {
        if (weapon != null && weapons.Add(weapon)) UIItemType.ItemWeaponBattle.Create(root, weapon);
    }
}

/// <summary>List entry of a weapon, with its ammunition at the time when it was first drawn.</summary>
public class ItemWeaponBattle : UIBase, IUIItem
{
    public Image? icon;
    public Label? title;

    /// <summary>Label with the number of shots in the magazine.</summary>
    public Label? cage;

    /// <summary>Label with the number of shots in reserve.</summary>
    public Label? ammunition;

    public int ID { get; set; }
    public UIItemType ItemType => UIItemType.ItemWeaponBattle;

    public void Initialize(params object?[] parameters)
    {
        if (parameters.Get<IWeaponBehaviour>(0) is not { } weapon) return;
        var settings = weapon.SettingsContainer.GetSettings();
        icon?.Picture = weapon.WeaponData?.IconSprite;
        title?.Text = weapon.WeaponData?.TitleKey().Translate() ?? "";
        cage?.Text = $"{settings.ValueOf(SettingName.Cage)}";
        ammunition?.Text = $"{settings.ValueOf(SettingName.Ammunition)}";
    }

    public void DestroySelf() => Object.Destroy();
}
