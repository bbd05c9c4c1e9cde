namespace Vrex;

/// <summary>
/// Shows a bot as if another participant simulated it. The bot's own weapon is invisible. Its model only learns what a
/// network would send: velocity, looking direction, weapon id, shots and reloads.
/// </summary>
public class RemotePlayer : SimpleNetPlayer
{
    /// <summary>Metres per second by which the velocity must change to be sent again.</summary>
    const float LeastChange = 0.3f;
    const float EyeHeight = 1.5f, Sight = 10;

    WeaponBehavior? weapon;
    int weaponId;
    Vector3 toldVelocity;

    public override int WeaponId => weaponId;
    public override Vector3 LookPoint => Transform.Position + Vector3.UnitY * EyeHeight + Transform.Forward * Sight;

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.AnimationRequest && parameters.Get<AnimationType>(0) == AnimationType.Reload) Get<WeaponSync>()?.Event(Message.SoundRequest, EffectTarget.Reloading);
        if (message != Message.WeaponUsed) return;
        Get<IWeaponSync>()?.Attack();
        Event(Message.WeaponUsed, weaponId);
    }

    protected override void OnFrame()
    {
        if (Controller?.WeaponSwitcher?.CurrentWeapon is WeaponBehavior drawn && drawn != weapon) Follow(drawn);
        if (Get<Body>()?.Velocity is not { } velocity || Vector3.Distance(velocity, toldVelocity) <= (velocity == Vector3.Zero ? 0 : LeastChange)) return;
        toldVelocity = velocity;
        Event(Message.Movement, velocity);
    }

    /// <summary>Hides a weapon, and removes its effects and sounds. Its tracers stay visible.</summary>
    static void Conceal(SceneObject weapon)
    {
        foreach (var view in weapon.GetAllBelow<MeshView>(evenInactive: true).Where(view => view.Object.GetAbove<Tracer>() == null)) view.Enabled = false;
        (weapon.Get<IEffectSettings>() as Component)?.Destroy();
        (weapon.Get<ISoundSettings>() as Component)?.Destroy();
    }

    void Follow(WeaponBehavior drawn)
    {
        weapon.AliveOrNull()?.RemoveSubscriber(this);
        weapon = drawn;
        weapon.AddSubscriber(this);
        Conceal(drawn.Object);
        if (drawn.Get<IInventoryItem>() is not { } item || Get<IWeaponSync>() is not { } sync) return;
        weaponId = item.Id;
        sync.SetWeaponId(weaponId);
    }
}
