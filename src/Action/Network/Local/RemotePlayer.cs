namespace Vrex;

/// <summary>
/// Shows a bot as another participant's unit is shown. Its own weapon fires unseen; the figure learns only what a network
/// would carry: how it moves, where it looks, the id of its weapon, each shot and each reload.
/// </summary>
public class RemotePlayer : SimpleNetPlayer
{
    /// <summary>Metres a second by which the velocity must have changed to be told again.</summary>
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

    /// <summary>What flies from it is still seen.</summary>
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
