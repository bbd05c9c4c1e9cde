namespace Vrex.UI;

/// <summary>Lists every weapon that the player has had in hand.</summary>
public class PanelWeapons : BattlePanel
{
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

/// <summary>A weapon and its shots, as they were when it was first drawn.</summary>
public class ItemWeaponBattle : UIBase, IUIItem
{
    public Image? icon;
    public Label? title, cage, ammunition;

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
