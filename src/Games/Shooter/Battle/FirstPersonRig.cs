namespace Vrex;

/// <summary>
/// Ties the parts of the first-person unit together. The weapons that it carries do the shooting unseen; the hands hold a look
/// of the one that is drawn, and do with it what that weapon does.
/// </summary>
public class FirstPersonRig : DescribedBehaviour, ISubscriber
{
    /// <summary>Metres before the eye at which shots begin, and the room that they keep from a wall that is nearer.</summary>
    const float MuzzleDepth = 1.4f, Clearance = 0.25f;

    /// <summary>A reload of fewer seconds leaves no time to work the bolt.</summary>
    const float FullReload = 1.75f;
    const string Muzzle = "use_point";

    public FirstPersonCamera eye = null!;
    public AnimatorHands? throwingHand;

    FPController legs = null!;
    WeaponSwitcher weapons = null!;
    ModelSwitcher looks = null!;
    HandsAnimator hands = null!;
    IKController grips = null!;
    WeaponBehavior? drawn, thrown;
    SceneObject? leftArm;
    Transform? shownMuzzle;
    bool crouches;

    public void Reaction(Message message, object?[] parameters)
    {
        switch (message)
        {
            case Message.WeaponUsed when drawn is { Weapon.Cooldown: false }: hands.Play(HandsAnimationType.Fire); break;
            case Message.AnimationRequest when drawn is { Weapon.CanReload: true }: Reload(drawn, parameters); break;
            case Message.AnimationResponse: grips.SetActive(LimbKind.LeftHand, true); break;
            case Message.Respawn: BeginAnew(); break;
        }
    }

    protected override void OnCreated()
    {
        legs = Get<FPController>()!;
        weapons = Get<WeaponSwitcher>()!;
        looks = Get<ModelSwitcher>()!;
        legs.WeaponSwitcher = weapons;
    }

    /// <summary>The arms have only just been put in.</summary>
    protected override void OnFirstFrame()
    {
        (hands, grips) = (Object.GetBelow<HandsAnimator>()!, Object.GetBelow<IKController>()!);
        leftArm = hands.Object.Find("Left");
        hands.AddSubscriber(this);
        Get<IHitPointsSystem>()?.AddSubscriber(this);
    }

    protected override void OnFrame()
    {
        if (weapons.CurrentWeapon != drawn) Draw(weapons.CurrentWeapon as WeaponBehavior);
        if (legs.IsCrouching != crouches) eye.Reaction(Message.Crouch, [crouches = legs.IsCrouching]);
        hands.animator?.Set("Speed", legs.JumpState == JumpState.Land ? legs.Movement.Length() : 0);
        if (throwingHand != null && thrown.AliveOrNull() == null) FindThrown();
        leftArm?.Active = throwingHand is not { Object.Active: true };
        LineUpMuzzles();
    }

    static void SetSeen(WeaponBehavior weapon, bool seen)
    {
        foreach (var view in weapon.Object.GetAllBelow<MeshView>(evenInactive: true)) view.Enabled = seen;
    }

    /// <summary>The one before may have been dropped, and must be seen where it lies.</summary>
    void Draw(WeaponBehavior? weapon)
    {
        if (drawn.AliveOrNull() is { } former)
        {
            former.RemoveSubscriber(this);
            SetSeen(former, true);
        }
        if ((drawn = weapon) != null)
        {
            drawn.AddSubscriber(this);
            SetSeen(drawn, false);
        }
        TakeUp();
    }

    /// <summary>Tracers and the lobber's arc belong to the world, so the carried weapons leave the layer of the hands.</summary>
    void TakeUp()
    {
        UnitLayers.SetLayer(weapons.WeaponPoint.Object, UnitLayers.Player);
        if (drawn?.WeaponData is { } data && ShooterServices.Catalogue?.GetWeaponByID(data.Id) is { } entity) looks.Reaction(looks.Message, [entity]);
        else hands.WeaponModel?.Transform.Object.Active = false;
        foreach (var view in hands.Object.GetAllBelow<MeshView>()) view.Shadow = Shadow.None;
        shownMuzzle = hands.WeaponModel?.Transform.FindRecursively(Muzzle);
        hands.Play(HandsAnimationType.Take);
    }

    void Reload(WeaponBehavior weapon, object?[] request)
    {
        var settings = weapon.SettingsContainer.GetSettings();
        // The magazine of a weapon for one shot is that shot, and has just flown off.
        if (settings[SettingName.Cage] is { max: 1, Minimum: true }) hands.Play(HandsAnimationType.ReloadEmpty);
        else hands.Play(settings.ValueOf(SettingName.Cooldown) < FullReload ? HandsAnimationType.ReloadShell : HandsAnimationType.Reload);
        grips.Reaction(Message.AnimationRequest, request);
    }

    void BeginAnew()
    {
        eye.currentEulerAngles = Vector2.Zero;
        legs.IsCrouching = false;
        throwingHand?.OnMessageFromAnimation();
        TakeUp();
    }

    void FindThrown()
    {
        for (var i = 0; i < weapons.Sidearms.Count; i++)
            if (weapons.Sidearms[i].keyShoot == ButtonKey.Grenade) (thrown = weapons.Sidearms[i]).AddSubscriber(throwingHand);
    }

    /// <summary>The hands' camera has an angle of its own: the true muzzle goes where the other camera shows it at the same pixel.</summary>
    void LineUpMuzzles()
    {
        if (drawn?.Points is not [var muzzle, ..] || !shownMuzzle.IsAlive() || eye.handsCamera == null || eye.Camera == null) return;
        var sight = eye.Camera.RayThrough(eye.handsCamera.ToWindow(shownMuzzle.Position).AsVector2());
        var way = Vector3.Normalize(eye.InZoom ? eye.Transform.Forward - eye.Transform.Up * Clearance / MuzzleDepth : sight.Direction);
        var depth = PhysicsWorld.Raycast(new(eye.Transform.Position, way), MuzzleDepth + Clearance, out var wall, UnitLayers.Level) ? wall.Distance - Clearance : MuzzleDepth;
        weapons.WeaponPoint.Position += eye.Transform.Position + way * depth - muzzle.Position;
    }
}
