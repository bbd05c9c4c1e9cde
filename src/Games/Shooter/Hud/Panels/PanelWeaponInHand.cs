namespace Vrex.UI;

/// <summary>Shows the picture of the weapon in hand, in grey while the weapon reloads.</summary>
public class PanelWeaponInHand : UIBase
{
    public Image icon = null!;

    /// <summary>Display of the ammunition. Hidden for melee weapons.</summary>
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
