namespace Vrex.UI;

/// <summary>The picture of the weapon that the player holds, grey while it is being reloaded.</summary>
public class PanelWeaponInHand : UIBase
{
    public Image icon = null!;

    /// <summary>Hidden for a weapon that uses up nothing.</summary>
    public WidgetGroup shots = null!;

    protected override void OnFrame()
    {
        var weapon = (HudExtensions.GetFromPlayer<IWeaponSwitcher>()?.CurrentWeapon as WeaponBehavior).AliveOrNull();
        icon.Enabled = weapon != null;
        icon.Picture = weapon?.WeaponData?.IconSprite;
        icon.Greyed = weapon is { Weapon.Cooldown: true };
        shots.Opacity = weapon is null or { type: WeaponType.Melee } ? 0 : 1;
    }
}
