namespace Vrex.BOTS;

/// <summary>Weapon handling of a fighting bot. It chooses a weapon, aims, fires in bursts and reloads, all with the buttons of a player.</summary>
sealed class BotWeaponControl(CombatAI combatAI) : IDisposable
{
    /// <summary>Degrees between the bot's direction, or that of its gun, and the enemy within which it fires.</summary>
    const float Cone = 25;

    /// <summary>After <c>Quiet</c> seconds without an enemy, the bot reloads if less than the share <c>LowMagazine</c> of the magazine is left.</summary>
    const float LowMagazine = 0.6f, Quiet = 1.5f;

    /// <summary>Seconds of aiming at one enemy after which the bot hits best.</summary>
    const float Settling = 2;

    /// <summary>Metres to the enemy from which the bot hits worst.</summary>
    const float Far = 30;

    /// <summary>Speed of an enemy to the side, in metres per second, from which the bot hits worst.</summary>
    const float Running = 4;

    /// <summary>
    /// <c>OutOfReach</c>: factor on the value of a weapon that doesn't reach the enemy. <c>Better</c>: factor by which
    /// another weapon must be better to be drawn.
    /// </summary>
    const float OutOfReach = 0.2f, Better = 1.2f;

    /// <summary>Share of its weapon's range from which the bot likes to fight.</summary>
    const float Comfort = 0.55f;

    /// <summary>Chance to hit of the least and of the most skilled bot.</summary>
    static readonly FloatRange chance = new(0.15f, 1.2f);

    /// <summary>Factor on the chance to hit, from the first moment on an enemy to <see cref="Settling"/>.</summary>
    static readonly FloatRange whileSettling = new(0.3f, 1);

    /// <summary>Factor on the chance to hit, from right next to the enemy to <see cref="Far"/>.</summary>
    static readonly FloatRange withDistance = new(1, 0.55f);

    /// <summary>Factor on the chance to hit, from an enemy who stands still to one who moves at <see cref="Running"/>.</summary>
    static readonly FloatRange onTheRun = new(1, 0.6f);

    /// <summary>Metres beside the enemy's body at which a bad shot passes.</summary>
    static readonly FloatRange miss = new(0.4f, 1.1f);

    /// <summary>Metres by which any shot is too low or too high. It never reaches the head.</summary>
    static readonly FloatRange height = new(-0.3f, 0.05f);

    /// <summary>Least and greatest distance in metres from which the bot fights.</summary>
    static readonly FloatRange range = new(1.2f, 14);

    /// <summary>Seconds of a burst of fire.</summary>
    static readonly FloatRange burst = new(0.5f, 1.2f);

    /// <summary>Seconds between two bursts.</summary>
    static readonly FloatRange breath = new(0.3f, 0.7f);

    /// <summary>Seconds until the bot looks for a better weapon again.</summary>
    static readonly FloatRange changing = new(0.6f, 1);

    /// <summary>Seconds until the bot uses a sidearm again.</summary>
    static readonly FloatRange throwing = new(9, 20);

    static readonly Dictionary<(ButtonKey, ButtonMode), object[]> buttons = [];

    /// <summary>The point at which the weapons aim. It has no parent, since otherwise a missile would follow each turn of the bot.</summary>
    readonly Transform aim = new SceneObject($"Aim of {combatAI.Object.Name}").Transform;
    readonly WeaponSwitcher? switcher = combatAI.Get<WeaponSwitcher>();
    readonly IAimingSystem? turret = combatAI.Object.GetBelow<AimingSystemAuto>();
    WeaponBehavior? builtIn, aimed, held;
    IHitPointsSystem? opponent;
    Vector3 error, lastPlace;
    double foundAt, foughtAt, triggerAt, changeAt, throwAt;

    /// <summary>The weapon in hand, or else the one built into the unit; null if there is none.</summary>
    public WeaponBehavior? Weapon => switcher?.CurrentWeapon as WeaponBehavior ?? (builtIn = builtIn.AliveOrNull() ?? combatAI.Object.GetBelow<WeaponBehavior>());
    public bool IsReloading => Weapon is { Weapon.Cooldown: true } weapon && HasShots(weapon);

    /// <summary>Whether the bot has no weapon, or no ammunition left for it.</summary>
    public bool IsEmpty => Weapon is not { } weapon || !HasShots(weapon);

    /// <summary>Share of the reserve ammunition that is left, 0 to 1.</summary>
    public float AmmoReserve => Weapon is { } weapon && SettingsOf(weapon)[SettingName.Ammunition] is { max: > WeaponLogic.Unset } reserve ? reserve.Percent : 1;

    /// <summary>Distance in metres from which the bot likes to fight.</summary>
    public float Range => Math.Clamp(ReachOf(Weapon) * Comfort, range.Min, range.Max);

    /// <summary>Aims at the enemy, or stops fighting if there is none. May also change the weapon. Called at each tick.</summary>
    public void Think(EnemyTarget? enemyTarget)
    {
        if (enemyTarget is { } seen) TakeAim(seen);
        else StandDown();
        if (Clock.Time >= changeAt) SwitchToBestWeapon(enemyTarget is { } enemy ? DistanceTo(enemy) : range.Max);
    }

    /// <summary>Points the weapon at the enemy and fires. Called in every frame of a fight.</summary>
    public void Attack(EnemyTarget enemyTarget)
    {
        if (Weapon is not { } weapon) return;
        aim.Position = enemyTarget.Chest + error;
        if (weapon != aimed) Point(weapon);
        if (!IsOnTarget(weapon, enemyTarget)) ReleaseTrigger();
        else if (held != null) KeepFiring(held);
        else if (Clock.Time >= triggerAt) PullTrigger(weapon);
    }

    public void ReleaseTrigger()
    {
        if (held.AliveOrNull() is { } weapon) Send(weapon, weapon.keyShoot, ButtonMode.Up);
        held = null;
    }

    public void Dispose() => aim.Object.AliveOrNull()?.Destroy();

    /// <summary>Decides by chance whether the next shots hit. They seldom do at the start of a fight, from afar, or if the enemy runs sideways.</summary>
    void TakeAim(EnemyTarget enemyTarget)
    {
        if (enemyTarget.Unit != opponent)
        {
            opponent = enemyTarget.Unit;
            foundAt = Clock.Time;
            lastPlace = enemyTarget.Position;
        }
        var side = PlanarMath.Rotate(PlanarMath.Direction(enemyTarget.Position - combatAI.Transform.Position), ExtensionMethods._50x50() ? 90 : -90);
        var across = Math.Abs(Vector3.Dot(enemyTarget.Position - lastPlace, side)) / AITicker.Interval;
        var hits = GameRandom.Generator.NextSingle() < chance.Lerp(combatAI.skill) * whileSettling.Lerp((float)(Clock.Time - foundAt) / Settling)
            * withDistance.Lerp(DistanceTo(enemyTarget) / Far) * onTheRun.Lerp(across / Running);
        error = (hits ? Vector3.Zero : side * (enemyTarget.HalfWidth + miss.RandomValue())) + Vector3.UnitY * height.RandomValue();
        lastPlace = enemyTarget.Position;
        foughtAt = Clock.Time;
        if (Clock.Time >= throwAt) Throw(enemyTarget);
    }

    void StandDown()
    {
        ReleaseTrigger();
        if (Clock.Time - foughtAt < Quiet) return;
        if (opponent != null) turret?.Reaction(Message.Targetting, []);
        opponent = null;
        aimed = null;
        if (Weapon is { Weapon: { Cooldown: false, CanReload: true } } weapon && SettingsOf(weapon)[SettingName.Cage].Percent < LowMagazine)
            Send(weapon, ButtonKey.Reload, ButtonMode.Down);
    }

    void Point(WeaponBehavior weapon)
    {
        ReleaseTrigger();
        (aimed = weapon).Reaction(Message.Targetting, [aim]);
        turret?.Reaction(Message.Targetting, [aim]);
    }

    bool IsOnTarget(WeaponBehavior weapon, EnemyTarget enemyTarget)
    {
        var way = enemyTarget.Position - combatAI.Transform.Position;
        return Math.Abs(PlanarMath.AngleBetween((combatAI.head ?? combatAI.Transform).Forward, way)) <= Cone && DistanceTo(enemyTarget) <= ReachOf(weapon) + enemyTarget.HalfWidth;
    }

    void PullTrigger(WeaponBehavior weapon)
    {
        held = weapon;
        triggerAt = burst.RandomTimeFromNow();
        Send(weapon, weapon.keyShoot, ButtonMode.Down);
    }

    void KeepFiring(WeaponBehavior weapon)
    {
        Send(weapon, weapon.keyShoot, ButtonMode.Press);
        if (Clock.Time < triggerAt) return;
        ReleaseTrigger();
        triggerAt = breath.RandomTimeFromNow();
    }

    /// <summary>Sometimes uses a sidearm, such as a grenade, but never at the start of a fight.</summary>
    void Throw(EnemyTarget enemyTarget)
    {
        if (Clock.Time - foundAt < Settling) return;
        throwAt = throwing.RandomTimeFromNow();
        if (switcher?.Sidearms.RandomElement() is not { } sidearm || DistanceTo(enemyTarget) > ReachOf(sidearm)) return;
        sidearm.Reaction(Message.Targetting, [aim]);
        foreach (var mode in (ReadOnlySpan<ButtonMode>)[ButtonMode.Down, ButtonMode.Press, ButtonMode.Up]) Send(sidearm, sidearm.keyShoot, mode);
    }

    /// <summary>Changes the weapon if a better one is carried, one step at a time as with the mouse wheel.</summary>
    void SwitchToBestWeapon(float distance)
    {
        changeAt = changing.RandomTimeFromNow();
        if (switcher == null || Weapon is not { } inHand) return;
        for (var i = 0; i < switcher.Weapons.Count; i++)
        {
            if (switcher.Weapons[i].Get<WeaponBehavior>() is not { } other || WorthOf(other, distance) <= WorthOf(inHand, distance) * Better) continue;
            ReleaseTrigger();
            switcher.ChangeWeapon(1);
            return;
        }
    }

    float DistanceTo(EnemyTarget enemyTarget) => PlanarMath.Distance(combatAI.Transform.Position, enemyTarget.Position);

    static float WorthOf(WeaponBehavior weapon, float distance) => !HasShots(weapon) ? 0
        : SettingsOf(weapon).ValueOf(SettingName.Damage) * SettingsOf(weapon).ValueOf(SettingName.RPM) * (distance <= ReachOf(weapon) ? 1 : OutOfReach);

    static bool HasShots(WeaponBehavior weapon) => !weapon.Weapon.Cooldown || weapon.Weapon.CanReload;
    static float ReachOf(WeaponBehavior? weapon) => weapon == null ? 0 : SettingsOf(weapon).ValueOf(SettingName.Scope);
    static Settings SettingsOf(WeaponBehavior weapon) => weapon.SettingsContainer.GetSettings();

    static void Send(WeaponBehavior weapon, ButtonKey key, ButtonMode mode)
    {
        if (!buttons.TryGetValue((key, mode), out var button)) buttons[(key, mode)] = button = [key, mode];
        weapon.Reaction(Message.Button, button);
    }
}
