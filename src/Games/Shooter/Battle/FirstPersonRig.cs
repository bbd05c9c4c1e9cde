namespace Vrex;

/// <summary>
/// Connects the parts of the first-person unit. The weapons that the unit carries shoot but are invisible. The hands hold a
/// copy of the drawn weapon's model and play its animations.
/// </summary>
public class FirstPersonRig : DescribedBehaviour, ISubscriber
{
    /// <summary>Distance in metres from the camera at which shots begin, and the distance that they keep from a closer wall.</summary>
    const float MuzzleDepth = 1.4f, Clearance = 0.25f;

    /// <summary>
    /// Size of the flash at the muzzle, compared with what other players see. At full size, rapid fire would flash over a quarter
    /// of what the player looks at.
    /// </summary>
    const float FlashSize = 0.6f;

    /// <summary>Shortest reload in seconds that has time for the full animation.</summary>
    const float FullReload = 1.75f;

    const string Muzzle = "use_point";

    /// <summary>Camera at the unit's eyes.</summary>
    public FirstPersonCamera eye = null!;

    /// <summary>Hand that appears in place of the left arm while the player throws a grenade.</summary>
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

    /// <summary>Finds the arms, which are created after this component.</summary>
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

    /// <summary>Follows the newly drawn weapon. The former weapon becomes visible again, since it may have been dropped.</summary>
    void Draw(WeaponBehavior? weapon)
    {
        if (drawn.AliveOrNull() is { } former)
        {
            former.RemoveSubscriber(this);
            SetSeen(former, true);
            foreach (var muzzle in former.Points) muzzle.LocalScale = Vector3.One;
        }
        if ((drawn = weapon) != null)
        {
            drawn.AddSubscriber(this);
            SetSeen(drawn, false);
        }
        TakeUp();
    }

    /// <summary>
    /// Shows the drawn weapon in the hands. The carried weapons leave the layer of the hands, as tracers and the preview of a
    /// throw belong to the world.
    /// </summary>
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
        // A magazine for a single shot is empty after that shot.
        if (settings[SettingName.Cage] is { max: 1, Minimum: true }) hands.Play(HandsAnimationType.ReloadEmpty);
        else hands.Play(settings.ValueOf(SettingName.Cooldown) < FullReload ? HandsAnimationType.ReloadShell : HandsAnimationType.Reload);
        grips.Reaction(Message.AnimationRequest, request);
    }

    void BeginAnew()
    {
        eye.LookAhead();
        legs.IsCrouching = false;
        throwingHand?.OnMessageFromAnimation();
        TakeUp();
    }

    void FindThrown()
    {
        for (var i = 0; i < weapons.Sidearms.Count; i++)
            if (weapons.Sidearms[i].keyShoot == ButtonKey.Grenade) (thrown = weapons.Sidearms[i]).AddSubscriber(throwingHand);
    }

    /// <summary>
    /// Moves the muzzle that shoots to where the visible muzzle seems to be. The hands have a camera with a different field of
    /// view, so both muzzles must meet at the same pixel. Close to a wall the muzzle shrinks, or its flash would fill the picture.
    /// </summary>
    void LineUpMuzzles()
    {
        if (drawn?.Points is not [var muzzle, ..] || !shownMuzzle.IsAlive() || eye.handsCamera == null || eye.Camera == null) return;
        var sight = eye.Camera.RayThrough(eye.handsCamera.ToWindow(shownMuzzle.Position).AsVector2());
        var way = Vector3.Normalize(eye.InZoom ? eye.Transform.Forward - eye.Transform.Up * Clearance / MuzzleDepth : sight.Direction);
        var depth = PhysicsWorld.Raycast(new(eye.Transform.Position, way), MuzzleDepth + Clearance, out var wall, UnitLayers.Level) ? wall.Distance - Clearance : MuzzleDepth;
        weapons.WeaponPoint.Position += eye.Transform.Position + way * depth - muzzle.Position;
        muzzle.LocalScale = new(Math.Max(depth, 0) / MuzzleDepth * FlashSize);
    }
}
