namespace Vrex;

/// <summary>Hands a ship's gun to the player, if the ship is his: it hears his keys, and turns to where he looks.</summary>
public class DeckGun : MonoBehaviourBase
{
    /// <summary>The share of the way that it turns in a second.</summary>
    const float TurnRate = 12;

    public WeaponBehavior gun = null!;

    protected override void OnFirstFrame()
    {
        Enabled = gun.Holder is { IsMine: true };
        if (!Enabled) return;
        gun.Get<AimingSystemAuto>()?.Enabled = false;
        ExtensionsBase.AddSubscriber(StaticType.Input, gun);
    }

    protected override void OnFrame()
    {
        if (MainCamera is { } camera) gun.Transform.TurnAlong(camera.PointFromCamera - gun.Transform.Position, TurnRate);
    }
}
