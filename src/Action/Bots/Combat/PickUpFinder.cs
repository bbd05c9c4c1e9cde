namespace Vrex.BOTS;

/// <summary>Knows which of the weapons and bonuses that lie about are worth a fighter's way.</summary>
sealed class PickUpFinder(CombatAI combatAI, BotWeaponControl botWeaponControl)
{
    /// <summary>Metres that it goes for what would be nice, for what it needs, and for what it can't fight without.</summary>
    const float Handy = 7, Needed = 16, Vital = 45;

    /// <summary>Shares of hit points or ammunition below which it needs more, and below which it leaves a fight for them.</summary>
    const float Low = 0.65f, Desperate = 0.3f;

    /// <summary>From so near it takes a weapon in place of the one in hand.</summary>
    const float ArmsLength = 2;

    const int MostThings = 48;

    readonly Collider[] found = new Collider[MostThings];
    readonly LayerMask layer = LayerMask.Of(UnitLayers.PickUp);
    readonly Inventory? inventory = combatAI.Get<Inventory>();
    readonly bool holdsWeapons = combatAI.Get<IWeaponSwitcher>() != null, takesBonuses = combatAI.Get<IBuffInteractor>() != null;

    /// <summary>What it could not get, and what it has thrown away empty.</summary>
    readonly HashSet<PickUpBase> ignored = [];

    public static bool IsAvailable(PickUpBase thing) => thing.IsAlive() && thing.Get<Collider>() is { IsOn: true };

    /// <summary>The nearest of those that are worth it.</summary>
    public PickUpBase? Find(bool inFight)
    {
        var (nearest, least) = ((PickUpBase?)null, float.PositiveInfinity);
        foreach (var collider in found.AsSpan(0, PhysicsWorld.Overlap(combatAI.Transform.Position, Vital, found, layer, triggers: true)))
        {
            if (collider.Get<PickUpBase>() is not { } thing || ignored.Contains(thing) || (inFight && !IsUrgent(thing))) continue;
            if (DistanceTo(thing) is var distance && distance < least && distance <= WayWorth(thing)) (nearest, least) = (thing, distance);
        }
        return nearest;
    }

    public bool IsUrgent(PickUpBase thing) =>
        Changes(thing, SettingName.HP) ? combatAI.Health < Desperate : botWeaponControl.IsEmpty && (thing is PickUpWeapon || Changes(thing, SettingName.Ammunition));

    public void Ignore(PickUpBase thing)
    {
        if (IsAvailable(thing)) ignored.Add(thing);
    }

    /// <summary>Touching is enough where it has room. Otherwise it does what a player does with the key.</summary>
    public bool TryPickUp(PickUpBase thing)
    {
        if (thing is not PickUpWeapon || !botWeaponControl.IsEmpty || DistanceTo(thing) > ArmsLength || combatAI.Controller is not { } unit) return false;
        var spent = botWeaponControl.Weapon?.Get<PickUpBase>();
        if (!thing.Interact(unit)) return false;
        if (spent != null) Ignore(spent);
        return true;
    }

    float WayWorth(PickUpBase thing)
    {
        if (thing is PickUpWeapon) return !holdsWeapons ? 0 : botWeaponControl.IsEmpty ? Vital : HasRoomFor(thing) ? Needed : 0;
        if (Changes(thing, SettingName.Ammunition)) return botWeaponControl.IsEmpty ? Vital : botWeaponControl.AmmoReserve < Low ? Needed : 0;
        if (!takesBonuses) return 0;
        return !Changes(thing, SettingName.HP) ? Handy : combatAI.Health < Low ? Needed : 0;
    }

    bool HasRoomFor(PickUpBase weapon) => weapon.Get<IInventoryItem>() is { } item && inventory?.HasRoomFor(item) == true;
    float DistanceTo(PickUpBase thing) => PlanarMath.Distance(combatAI.Transform.Position, thing.Transform.Position);

    static bool Changes(PickUpBase thing, SettingName setting) => (thing as PickUpBonus)?.Container?.GetSettings().Contains(setting) == true;
}
