using Vrex.BOTS;

namespace Vrex;

/// <summary>Lets a ship's gun turn all round. The player's hears his keys and turns to where he looks; a bot's is left to its brain.</summary>
public class DeckGun : MonoBehaviourBase
{
    /// <summary>The share of the way that it turns in a second.</summary>
    const float TurnRate = 12;

    public WeaponBehavior gun = null!;

    protected override void OnFirstFrame()
    {
        Enabled = gun.Holder is { IsMine: true };
        gun.Get<AimingSystemAuto>()?.Destroy();
        if (Enabled) ExtensionsBase.AddSubscriber(StaticType.Input, gun);
        else Get<Fighter>()?.head = gun.Transform;
    }

    protected override void OnFrame()
    {
        if (MainCamera is { } camera) gun.Transform.TurnAlong(camera.PointFromCamera - gun.Transform.Position, TurnRate);
    }
}
