namespace Vrex.UI;

/// <summary>Shows those parts of the battle screen that mean something to the unit that the player has.</summary>
public class UnitEnabler : Component
{
    public SceneObject[] onFoot = [], driving = [], withScope = [];

    /// <summary>For a living unit whose shots go where the camera looks.</summary>
    public SceneObject[] aiming = [];

    protected override void OnFrame()
    {
        if (ActionServices.GameManager?.Current.OrNone() is not { } unit) return;
        Show(onFoot, unit.WeaponSwitcher != null);
        Show(driving, unit.WeaponSwitcher == null);
        Show(withScope, MonoBehaviourBase.MainCamera?.Effecter != null);
        Show(aiming, MonoBehaviourBase.MainCamera is AimingCamera && unit.Transform.Object.Get<HitPointsSystem>() is not { IsDead: true });
    }

    static void Show(SceneObject[] parts, bool shown)
    {
        foreach (var part in parts) part.Active = shown;
    }
}
