namespace Vrex;

/// <summary>Offers an object at a shooting range. When it has been taken or destroyed, a new one appears.</summary>
public class Rack : MonoBehaviourBase
{
    const float RestockSeconds = 4, WeaponHeight = 0.8f, WeaponTurn = 60;

    /// <summary>Distance in metres within which no unit may stand when a new object appears, as it would be taken at once.</summary>
    const float Room = 2;

    /// <summary>Template of the offered object.</summary>
    public Template? offer;

    protected override void OnFirstFrame() => StartRoutine(KeepStocked());

    IEnumerator<Wait> KeepStocked()
    {
        while (Stock() is { } thing)
        {
            var isWeapon = thing.Get<WeaponBehavior>() != null;
            while (IsOnOffer(thing))
            {
                if (isWeapon) thing.Transform.LocalAngles += Vector3.UnitY * (WeaponTurn * Clock.Delta);
                yield return Wait.NextFrame;
            }
            yield return Wait.Seconds(RestockSeconds);
            yield return Wait.Until(() => PhysicsWorld.IsFree(Transform.Position, Room, UnitLayers.Living));
            if (!isWeapon) thing.AliveOrNull()?.Destroy();
        }
    }

    bool IsOnOffer(SceneObject thing) => thing.IsAlive() && thing.Active && thing.Transform.Parent == Transform;

    SceneObject? Stock()
    {
        var thing = offer?.Create(Transform);
        if (thing?.Get<WeaponBehavior>() == null) return thing;
        thing.Transform.LocalPosition = Vector3.UnitY * WeaponHeight;
        (ExtensionsBase.Instance(StaticType.WeaponsLoader) as IWeaponsLoader)?.PrepareModelToSpawn(thing);
        thing.Get<Body>()?.Kind = BodyKind.Kinematic;
        return thing;
    }
}
