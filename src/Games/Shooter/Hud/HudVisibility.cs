namespace Vrex.UI;

/// <summary>Shows only the parts of the battle screen that are useful for the player's current unit.</summary>
public class HudVisibility : Component
{
    /// <summary>Parts shown for a unit on foot.</summary>
    public SceneObject[] onFoot = [];

    /// <summary>Parts shown for a vehicle.</summary>
    public SceneObject[] driving = [];

    /// <summary>Parts shown for a camera with a scope.</summary>
    public SceneObject[] withScope = [];

    /// <summary>Parts shown for a unit that can sprint.</summary>
    public SceneObject[] sprinting = [];

    /// <summary>Parts shown for a unit with sidearms, such as grenades.</summary>
    public SceneObject[] withSidearms = [];

    /// <summary>Parts shown for a living unit whose shots go where the camera looks.</summary>
    public SceneObject[] aiming = [];

    /// <summary>Parts shown for a living unit in a running match.</summary>
    public SceneObject[] fighting = [];

    /// <summary>Parts shown while a firearm is in hand.</summary>
    public SceneObject[] withFirearm = [];

    /// <summary>Parts shown for a vehicle with a second gun.</summary>
    public SceneObject[] withRearGun = [];

    /// <summary>Parts shown until the match is over and the player has got his reward.</summary>
    public SceneObject[] beforePay = [];

    /// <summary>Updates the parts before they are visible, as a list would otherwise shrink before the player's eyes.</summary>
    protected override void OnEnabled() => OnFrame();

    protected override void OnFrame()
    {
        Show(beforePay, ActionServices.Master is not LocalMaster { Result: not null });
        if (HudExtensions.GetFromPlayer<HitPointsSystem>() is not { } unit) return;
        var hasHands = unit.Get<IWeaponSwitcher>() != null;
        Show(onFoot, hasHands);
        Show(driving, !hasHands);
        Show(sprinting, unit.Get<SimpleController>() != null);
        Show(withSidearms, unit.Get<WeaponSwitcher>() is { Sidearms.Count: > 0 });
        Show(withFirearm, unit.Get<IWeaponSwitcher>()?.CurrentWeapon is WeaponBehavior { type: WeaponType.Ray });
        Show(withRearGun, !hasHands && unit.Object.GetBelow<AimingSystemManual>() != null);
        Show(withScope, MonoBehaviourBase.MainCamera?.Effecter != null);
        Show(aiming, MonoBehaviourBase.MainCamera is AimingCamera && !unit.IsDead);
        Show(fighting, ActionServices.Master is LocalMaster { Phase: GamePhase.Game } && !unit.IsDead);
    }

    static void Show(SceneObject[] parts, bool shown)
    {
        foreach (var part in parts) part.Active = shown;
    }
}
