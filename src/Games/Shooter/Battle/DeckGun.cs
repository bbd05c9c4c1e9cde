using Vrex.BOTS;

namespace Vrex;

/// <summary>Lets a ship's gun turn all round. The player's hears his keys and turns to where he looks; a bot's is left to its brain.</summary>
public class DeckGun : MonoBehaviourBase
{
    /// <summary>The share of the way that it turns in a second.</summary>
    const float TurnRate = 12;

    public WeaponInitializer gun = null!;

    protected override void OnFirstFrame()
    {
        var weapon = gun.Init();
        Enabled = weapon.Holder is { IsMine: true };
        if (Enabled) ExtensionsBase.AddSubscriber(StaticType.Input, weapon);
        else Get<CombatAI>()?.head = gun.Transform;
    }

    protected override void OnFrame()
    {
        if (MainCamera is { } camera) gun.Transform.TurnTowards(camera.PointFromCamera - gun.Transform.Position, TurnRate);
    }
}
