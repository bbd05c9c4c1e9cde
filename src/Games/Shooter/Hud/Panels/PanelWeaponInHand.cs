namespace Vrex.UI;

/// <summary>The picture of the weapon that the player holds, grey while it is being reloaded.</summary>
public class PanelWeaponInHand : UIBase
{
    public Image icon = null!;

    /// <summary>Hidden for a weapon that uses up nothing.</summary>
    public Group shots = null!;

    protected override void OnFrame()
    {
        var weapon = (HudExtensions.OfPlayer<IWeaponSwitcher>()?.CurrentWeapon as WeaponBehavior).OrNone();
        icon.Enabled = weapon != null;
        icon.Picture = weapon?.WeaponData?.IconSprite;
        icon.Greyed = weapon is { Weapon.Cooldown: true };
        shots.Opacity = weapon is null or { type: WeaponType.Melee } ? 0 : 1;
    }
}
