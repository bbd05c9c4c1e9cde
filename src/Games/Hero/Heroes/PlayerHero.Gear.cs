namespace Vrex.HERO;

// The hero's look, weapons and rewards.
public partial class PlayerHero
{
    const float FastestDropSpin = 700, DroppedTime = 5;

    /// <summary>Largest number of coins that fly for one reward. The rest is paid at once.</summary>
    const long MostFlyingCoins = 100;

    /// <summary>Trails behind the hero, indexed by <see cref="ReferenceUnitHero.galleryId"/>.</summary>
    public SceneObject[] trails = [];

    /// <summary>Shows the picture of a weapon that has no template.</summary>
    public Sprite bonusSpriteRenderer = null!;

    public ReferenceGetter towerRef = new(ReferenceType.Towers, "towers.main");
    public ReferenceGetter lastWeaponNumberLong = new(ReferenceType.Longs, "longs.weapon.last");
    public string goldRefId = "resources.gold";

    /// <summary>Impulse with which a dropped weapon flies off.</summary>
    public Vector2 dropForce = new(4, 4);

    DataUnitHero? currentUnit;
    SceneObject? lightGO, currentTrail;
    ReferenceWeaponHero? currentWeapon;
    WeaponSimpleMonoBase? currentWeaponLogic;

    public DataWeaponsHero? DataWeapons { get; private set; }
    public WeaponHeroType CurrentBonus { get; private set; } = WeaponHeroType.None;

    public void ApplyBonus(WeaponHeroType bonusType, bool fromStart)
    {
        Trace($"takes {bonusType}");
        DeactivateCurrentBonus();
        ActivateBonus(bonusType);
        if (fromStart) lastWeaponNumberLong.GetData<DataLong>()?.Set((long)bonusType);
    }

    public void ActivateBonus(WeaponHeroType bonusType)
    {
        CurrentBonus = bonusType;
        SetBonusVisual(bonusType);
    }

    /// <summary>Creates the object of the weapon in the hero's hand.</summary>
    public void SetBonusVisual(WeaponHeroType type)
    {
        if (ExtensionsBase.GetRefs<ReferenceWeaponsHero>(ReferenceType.Weapons)?.GetWeapon(type) is not { } weapon) return;
        currentWeapon = weapon;
        currentWeaponLogic?.Object.Destroy();
        currentWeaponLogic = Resources.Load<Template>(currentWeapon.Prefab)?.Create(Transform).Get<WeaponSimpleMonoBase>();
        ShowGrade(currentWeapon);
        EnableVisual(PlayerSkin.Enabled);
    }

    /// <summary>Takes the weapon out of the hero's hand.</summary>
    public void DeactivateCurrentBonus()
    {
        currentWeaponLogic?.Object.Destroy();
        ForgetWeapon();
    }

    /// <summary>Resets the weapons to what the tower gives: one grade of a weapon for each storey. The highest storey's weapon is in the hero's hand.</summary>
    public void ResetWeapons()
    {
        if (DataWeapons == null) return;
        DataWeapons.Reset();
        foreach (var storey in towerRef.GetData<DataTowerHero>()?.Built ?? []) DataWeapons.IncrementGrade(storey.weaponGetter.referenceId, 1);
    }

    public void OnBonusCollidedEnemy(SceneObject enemy) => currentWeaponLogic?.OnColliderEnter(enemy);

    public void DropCurrentWeapon() => DropWeapon(DeathType.Splash);

    public void DropShield()
    {
        var shield = currentWeapon;
        DropCurrentWeapon();
        if (shield != null) DataWeapons?.IncrementGrade(shield.Id, -1);
        DataWeapons?.Current = null;
        DeactivateCurrentBonus();
        Sound("shieldBlock");
    }

    /// <summary>Lets the weapon fly off, in a direction that depends on the kind of death. It harms nobody any more.</summary>
    public void DropWeapon(DeathType type)
    {
        var dropped = currentWeaponLogic?.Object;
        ForgetWeapon();
        if (dropped == null) return;
        dropped.Get<Collider2D>()?.Enabled = false;
        dropped.Transform.SetParent(null);
        var body = dropped.GetOrAdd<Body2D>();
        body.GravityScale = playerSettings.gravityScale;
        body.AngularVelocity = RandomBetween(-FastestDropSpin, FastestDropSpin);
        body.ApplyImpulse(dropForce + PushOf(type));
        dropped.Destroy(DroppedTime);
    }

    static Vector2 PushOf(DeathType type) => type switch
    {
        DeathType.Splash => new(-4, -4),
        DeathType.Fly => new(4, 0),
        DeathType.Bang => new(6, 6),
        DeathType.HitMill => new(0, 4),
        _ => Vector2.Zero,
    };

    /// <summary>Replaces the light around the hero by that of another record.</summary>
    public void UpdateLight(ReferenceUnitHero record)
    {
        lightGO?.Destroy();
        lightGO = Resources.Load<Template>(record.LightPrefab)?.Create(Transform);
        lightGO?.Active = PlayerSkin.Enabled;
    }

    /// <summary>Selects the trail behind the hero, by its index.</summary>
    public void SetTrail(long number)
    {
        foreach (var trail in trails) trail.Active = false;
        currentTrail = trails.ElementAtOrDefault((int)number);
    }

    /// <summary>Shows a notice about a new weapon.</summary>
    public void ShowInformer(DataWeaponHero weapon)
    {
        Sound("newWeapon");
        SendToUI(Message.InformerShow, Page.NewThing, new ReferenceRewardUniversal { icon = weapon.Reference.Icon, textRight = weapon.Reference.Name });
    }

    /// <summary>Gives an amount of a resource to the player. With animation, a part of it flies as coins from the position.</summary>
    public static void AddResource(string resourceId, Vector3 position, long amount, bool withAnimation)
    {
        var flying = withAnimation ? Math.Min(amount, MostFlyingCoins) : 0;
        if (flying > 0) HeroServices.LevelController?.SpawnCollectedCoins(resourceId, position, flying);
        if (amount <= flying) return;
        ExtensionsBase.GetData<DataResource>(ReferenceType.Resources, resourceId)?.Increment(amount - flying);
        Battle.SessionSpawnedCoins += amount - flying;
    }

    void ForgetWeapon()
    {
        CurrentBonus = WeaponHeroType.None;
        currentWeapon = null;
        currentWeaponLogic = null;
        bonusSpriteRenderer.Picture = null;
    }

    void OnChangeSkin()
    {
        if (Heroes.Current is not { } chosen || chosen == currentUnit) return;
        DataWeapons?.OnChangedCollection -= OnChangeWeapons;
        currentUnit = chosen;
        DataWeapons = chosen.Weapons;
        var record = chosen.Reference;
        Wear(record.LoadPicture(), record.normalColliderSize, record.normalColliderOffset);
        UpdateLight(record);
        SetTrail(record.galleryId);
        DataWeapons.OnChangedCollection += OnChangeWeapons;
        DataWeapons.Reset();
    }

    /// <summary>Updates the weapon in the hero's hand. A used-up shield can still be the selected weapon, though it is no longer available.</summary>
    void OnChangeWeapons()
    {
        if (DataWeapons?.Current is not { Available: true } chosen) DeactivateCurrentBonus();
        else if (chosen.Reference == currentWeapon) ShowGrade(currentWeapon);
        else ApplyBonus(chosen.Reference.WeaponType, fromStart: false);
    }

    void ShowGrade(ReferenceWeaponHero weapon)
    {
        bonusSpriteRenderer.Picture = weapon.LoadPicture(weapon.battleSprite, DataWeapons?.GetWeapon(weapon.Id)?.Grade ?? 0);
        currentWeaponLogic?.look?.Picture = bonusSpriteRenderer.Picture;
    }

    void FindWeapon(List<long> tiers)
    {
        if ((tiers.Count > 0 ? DataWeapons?.GetByTier(tiers.RandomElement()) : DataWeapons?.Random) is not { } found) return;
        DataWeapons!.IncrementGrade(found.ReferenceId, 1);
        ShowInformer(found);
    }

    void TakeInHand(DataWeaponHero weapon)
    {
        if (DataWeapons == null || IsDead || isRescued) return;
        DataWeapons.Current = weapon;
        ShowInformer(weapon);
    }

    void PayOut(ReferenceLootBox box, object?[] parameters)
    {
        foreach (var reward in box.rewards.items)
            GetReward(reward, parameters.Get<Vector3>(0), parameters.Get<long>(0), parameters.Get<bool>(0), parameters.Get<bool>(1));
        Profile?.SaveSoon();
    }

    /// <summary>Gives one reward to the player.</summary>
    /// <param name="withLevelCoins">Whether the coins collected in this run replace the reward's amount of gold.</param>
    void GetReward(ReferencePrice reward, Vector3 position, long times, bool withAnimation, bool withLevelCoins)
    {
        var amount = withLevelCoins && reward.ResourceId == goldRefId ? Battle.SessionSpawnedCoins : reward.amount;
        if (reward.resourceType == ReferenceType.Resources) AddResource(reward.ResourceId, position, (long)(amount * times), withAnimation);
        if (reward.resourceType == ReferenceType.Weapons) DataWeapons?.IncrementGrade(reward.ResourceId, 1);
    }
}
