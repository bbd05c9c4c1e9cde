namespace Vrex.BOTS;

/// <summary>A fighter's hands: they choose a weapon, aim it, fire in bursts and reload, all with the buttons of a player.</summary>
sealed class BotWeaponControl(CombatAI combatAI) : IDisposable
{
    /// <summary>Degrees beside where it or its head points within which it fires.</summary>
    const float Cone = 25;

    /// <summary>The share of a magazine below which it reloads in a quiet moment, and the seconds that make one.</summary>
    const float LowMagazine = 0.6f, Quiet = 1.5f;

    /// <summary>Its chance to hit is whole after so many seconds on one enemy, and least at so many metres or metres a second sideways.</summary>
    const float Settling = 2, Far = 30, Running = 4;

    /// <summary>What a weapon that does not reach the enemy is worth, and what another must be worth more to be drawn.</summary>
    const float OutOfReach = 0.2f, Better = 1.2f;

    /// <summary>The share of its weapon's reach from which it likes to fight.</summary>
    const float Comfort = 0.55f;

    static readonly FloatRange chance = new(0.15f, 1.2f), whileSettling = new(0.3f, 1), withDistance = new(1, 0.55f), onTheRun = new(1, 0.6f);

    /// <summary>Metres: beside the edge of the body for a miss, and up or down for any shot. It never goes for the head.</summary>
    static readonly FloatRange miss = new(0.4f, 1.1f), height = new(-0.3f, 0.05f), range = new(1.2f, 14);

    /// <summary>Seconds.</summary>
    static readonly FloatRange burst = new(0.5f, 1.2f), breath = new(0.3f, 0.7f), changing = new(0.6f, 1), throwing = new(9, 20);

    static readonly Dictionary<(ButtonKey, ButtonMode), object[]> buttons = [];

    /// <summary>What its weapons are told to shoot at. It hangs on nothing, or a missile would follow each turn of the bot.</summary>
    readonly Transform aim = new SceneObject($"Aim of {combatAI.Object.Name}").Transform;
    readonly WeaponSwitcher? switcher = combatAI.Get<WeaponSwitcher>();
    readonly IAimingSystem? turret = combatAI.Object.GetBelow<AimingSystemAuto>();
    WeaponBehavior? builtIn, aimed, held;
    IHitPointsSystem? opponent;
    Vector3 error, lastPlace;
    double foundAt, foughtAt, triggerAt, changeAt, throwAt;

    public WeaponBehavior? Weapon => switcher?.CurrentWeapon as WeaponBehavior ?? (builtIn = builtIn.AliveOrNull() ?? combatAI.Object.GetBelow<WeaponBehavior>());
    public bool IsReloading => Weapon is { Weapon.Cooldown: true } weapon && HasShots(weapon);
    public bool IsEmpty => Weapon is not { } weapon || !HasShots(weapon);

    /// <summary>The share of its reserve that is left.</summary>
    public float AmmoReserve => Weapon is { } weapon && SettingsOf(weapon)[SettingName.Ammunition] is { max: > WeaponLogic.Unset } reserve ? reserve.Percent : 1;

    /// <summary>From how far it likes to fight.</summary>
    public float Range => Math.Clamp(ReachOf(Weapon) * Comfort, range.Min, range.Max);

    public void Think(EnemyTarget? enemyTarget)
    {
        if (enemyTarget is { } seen) TakeAim(seen);
        else StandDown();
        if (Clock.Time >= changeAt) SwitchToBestWeapon(enemyTarget is { } enemy ? DistanceTo(enemy) : range.Max);
    }

    /// <summary>In every frame of a fight.</summary>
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

    /// <summary>Decides whether the next shots hit. They seldom do at first, from afar, or at one who runs across.</summary>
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
        var hits = GameRandom.Source.NextSingle() < chance.Lerp(combatAI.skill) * whileSettling.Lerp((float)(Clock.Time - foundAt) / Settling)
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

    /// <summary>Now and then it taps the key of what hangs beside its weapons, and never as a fight opens.</summary>
    void Throw(EnemyTarget enemyTarget)
    {
        if (Clock.Time - foundAt < Settling) return;
        throwAt = throwing.RandomTimeFromNow();
        if (switcher?.Sidearms.RandomElement() is not { } sidearm || DistanceTo(enemyTarget) > ReachOf(sidearm)) return;
        sidearm.Reaction(Message.Targetting, [aim]);
        foreach (var mode in (ReadOnlySpan<ButtonMode>)[ButtonMode.Down, ButtonMode.Press, ButtonMode.Up]) Send(sidearm, sidearm.keyShoot, mode);
    }

    /// <summary>One notch of the wheel at a time.</summary>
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
