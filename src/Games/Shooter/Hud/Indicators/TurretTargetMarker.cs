namespace Vrex.UI;

/// <summary>Lies on whom the player's turret has found. The mouse aims nothing there, so only this tells where a shot will go.</summary>
public class TurretTargetMarker : ItemContext
{
    Transform? unit;
    AimingSystemAuto? turret;

    protected override void OnFrame()
    {
        if (HudExtensions.GetFromPlayer<HitPointsSystem>()?.Transform is { } own && own != unit) (unit, turret) = (own, own.Object.GetBelow<AimingSystemAuto>());
        target = turret.AliveOrNull()?.ActiveTarget;
        canvasGroup?.Opacity = 0;
        base.OnFrame();
    }
}
