using Vrex.BOTS;

namespace Vrex;

/// <summary>
/// Turns a ship's gun in any direction. The player's gun follows his camera and reacts to his keys. A bot's gun is aimed by its
/// <see cref="CombatAI"/>.
/// </summary>
public class DeckGun : MonoBehaviourBase
{
    /// <summary>How quickly the gun turns to its aim, as a rate per second.</summary>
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
