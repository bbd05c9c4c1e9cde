namespace Vrex.UI;

/// <summary>Shows those parts of the battle screen that mean something to the unit that the player has.</summary>
public class HudVisibility : Component
{
    public SceneObject[] onFoot = [], driving = [], withScope = [], sprinting = [], withSidearms = [];

    /// <summary>For a living unit whose shots go where the camera looks.</summary>
    public SceneObject[] aiming = [];

    /// <summary>For a living unit in a running match. A beaten player only watches.</summary>
    public SceneObject[] fighting = [];

    /// <summary>For a weapon in hand that is a pistol, a rifle or a shotgun, and for a vehicle with a second gun.</summary>
    public SceneObject[] withFirearm = [], withRearGun = [];

    /// <summary>Before it is seen, or a list would shrink under the player's eyes.</summary>
    protected override void OnEnabled() => OnFrame();

    protected override void OnFrame()
    {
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
