namespace Vrex.BOTS;

/// <summary>A fighter's hands: they choose a weapon, aim it, fire in bursts and reload, all with the buttons of a player.</summary>
sealed class Gunner(Fighter fighter) : IDisposable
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

    static readonly Between chance = new(0.15f, 1.2f), whileSettling = new(0.3f, 1), withDistance = new(1, 0.55f), onTheRun = new(1, 0.6f);

    /// <summary>Metres: beside the edge of the body for a miss, and up or down for any shot. It never goes for the head.</summary>
    static readonly Between miss = new(0.4f, 1.1f), height = new(-0.3f, 0.05f), range = new(1.2f, 14);

    /// <summary>Seconds.</summary>
    static readonly Between burst = new(0.5f, 1.2f), breath = new(0.3f, 0.7f), changing = new(0.6f, 1), throwing = new(9, 20);

    static readonly Dictionary<(ButtonKey, ButtonMode), object[]> buttons = [];

    /// <summary>What its weapons are told to shoot at. It hangs on nothing, or a missile would follow each turn of the bot.</summary>
    readonly Transform aim = new SceneObject($"Aim of {fighter.Object.Name}").Transform;
    readonly WeaponSwitcher? switcher = fighter.Get<WeaponSwitcher>();
    readonly IAimingSystem? turret = fighter.Object.GetBelow<AimingSystemAuto>();
    WeaponBehavior? builtIn, aimed, held;
    IHitPointsSystem? opponent;
    Vector3 error, lastPlace;
    double foundAt, foughtAt, triggerAt, changeAt, throwAt;

    public WeaponBehavior? Weapon => switcher?.CurrentWeapon as WeaponBehavior ?? (builtIn = builtIn.OrNone() ?? fighter.Object.GetBelow<WeaponBehavior>());
    public bool IsReloading => Weapon is { Weapon.Cooldown: true } weapon && HasShots(weapon);
    public bool IsEmpty => Weapon is not { } weapon || !HasShots(weapon);

    /// <summary>The share of its reserve that is left.</summary>
    public float Reserve => Weapon is { } weapon && SettingsOf(weapon)[SettingName.Ammunition] is { max: > WeaponLogic.Unset } reserve ? reserve.Percent : 1;

    /// <summary>From how far it likes to fight.</summary>
    public float Range => Math.Clamp(ReachOf(Weapon) * Comfort, range.Least, range.Most);

    public void Think(Foe? foe)
    {
        if (foe is { } seen) TakeAim(seen);
        else StandDown();
        if (Clock.Time >= changeAt) DrawTheBest(foe is { } enemy ? DistanceTo(enemy) : range.Most);
    }

    /// <summary>In every frame of a fight.</summary>
    public void Attack(Foe foe)
    {
        if (Weapon is not { } weapon) return;
        aim.Position = foe.Chest + error;
        if (weapon != aimed) Point(weapon);
        if (!IsOnTarget(weapon, foe)) LetGo();
        else if (held != null) KeepFiring(held);
        else if (Clock.Time >= triggerAt) Pull(weapon);
    }

    public void LetGo()
    {
        if (held.OrNone() is { } weapon) Send(weapon, weapon.keyShoot, ButtonMode.Up);
        held = null;
    }

    public void Dispose() => aim.Object.OrNone()?.Destroy();

    /// <summary>Decides whether the next shots hit. They seldom do at first, from afar, or at one who runs across.</summary>
    void TakeAim(Foe foe)
    {
        if (foe.Unit != opponent)
        {
            opponent = foe.Unit;
            foundAt = Clock.Time;
            lastPlace = foe.Position;
        }
        var side = Flat.Turned(Flat.Direction(foe.Position - fighter.Transform.Position), ExtensionMethods._50x50() ? 90 : -90);
        var across = Math.Abs(Vector3.Dot(foe.Position - lastPlace, side)) / BrainPulse.Interval;
        var hits = Dice.Source.NextSingle() < chance.At(fighter.skill) * whileSettling.At((float)(Clock.Time - foundAt) / Settling)
            * withDistance.At(DistanceTo(foe) / Far) * onTheRun.At(across / Running);
        error = (hits ? Vector3.Zero : side * (foe.HalfWidth + miss.Draw())) + Vector3.UnitY * height.Draw();
        lastPlace = foe.Position;
        foughtAt = Clock.Time;
        if (Clock.Time >= throwAt) Throw(foe);
    }

    void StandDown()
    {
        LetGo();
        if (Clock.Time - foughtAt < Quiet) return;
        if (opponent != null) turret?.Reaction(Message.Targetting, []);
        opponent = null;
        aimed = null;
        if (Weapon is { Weapon: { Cooldown: false, CanReload: true } } weapon && SettingsOf(weapon)[SettingName.Cage].Percent < LowMagazine)
            Send(weapon, ButtonKey.Reload, ButtonMode.Down);
    }

    void Point(WeaponBehavior weapon)
    {
        LetGo();
        (aimed = weapon).Reaction(Message.Targetting, [aim]);
        turret?.Reaction(Message.Targetting, [aim]);
    }

    bool IsOnTarget(WeaponBehavior weapon, Foe foe)
    {
        var way = foe.Position - fighter.Transform.Position;
        return Math.Abs(Flat.AngleBetween((fighter.head ?? fighter.Transform).Forward, way)) <= Cone && DistanceTo(foe) <= ReachOf(weapon) + foe.HalfWidth;
    }

    void Pull(WeaponBehavior weapon)
    {
        held = weapon;
        triggerAt = burst.FromNow();
        Send(weapon, weapon.keyShoot, ButtonMode.Down);
    }

    void KeepFiring(WeaponBehavior weapon)
    {
        Send(weapon, weapon.keyShoot, ButtonMode.Press);
        if (Clock.Time < triggerAt) return;
        LetGo();
        triggerAt = breath.FromNow();
    }

    /// <summary>Now and then it taps the key of what hangs beside its weapons, and never as a fight opens.</summary>
    void Throw(Foe foe)
    {
        if (Clock.Time - foundAt < Settling) return;
        throwAt = throwing.FromNow();
        if (switcher?.Sidearms.RandomElement() is not { } sidearm || DistanceTo(foe) > ReachOf(sidearm)) return;
        sidearm.Reaction(Message.Targetting, [aim]);
        foreach (var mode in (ReadOnlySpan<ButtonMode>)[ButtonMode.Down, ButtonMode.Press, ButtonMode.Up]) Send(sidearm, sidearm.keyShoot, mode);
    }

    /// <summary>One notch of the wheel at a time.</summary>
    void DrawTheBest(float distance)
    {
        changeAt = changing.FromNow();
        if (switcher == null || Weapon is not { } inHand) return;
        for (var i = 0; i < switcher.Weapons.Count; i++)
        {
            if (switcher.Weapons[i].Get<WeaponBehavior>() is not { } other || WorthOf(other, distance) <= WorthOf(inHand, distance) * Better) continue;
            LetGo();
            switcher.ChangeWeapon(1);
            return;
        }
    }

    float DistanceTo(Foe foe) => Flat.Distance(fighter.Transform.Position, foe.Position);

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
