namespace Vrex.UI;

/// <summary>Marks the target that the player's turret has chosen. The turret aims automatically, so only this marker shows where a shot will go.</summary>
public class TurretTargetMarker : ItemContext
{
    Transform? unit;
    AimingSystemAuto? turret;

    protected override void OnBeforeDrawing()
    {
        if (HudExtensions.GetFromPlayer<HitPointsSystem>()?.Transform is { } own && own != unit) (unit, turret) = (own, own.Object.GetBelow<AimingSystemAuto>());
        var chosen = turret.AliveOrNull()?.ActiveTarget;
        if (chosen != target) (target, lastPoint) = (chosen, null);
        canvasGroup?.Opacity = 0;
        base.OnBeforeDrawing();
    }
}
