namespace Vrex.BOTS;

/// <summary>Decides which of the weapons and bonuses in the level are worth fetching for a fighting bot.</summary>
sealed class PickUpFinder(CombatAI combatAI, BotWeaponControl botWeaponControl)
{
    /// <summary>Metres that the bot goes for an item that is merely useful.</summary>
    const float Handy = 7;

    /// <summary>Metres that the bot goes for an item that it needs.</summary>
    const float Needed = 16;

    /// <summary>Metres that the bot goes for an item without which it can't fight.</summary>
    const float Vital = 45;

    /// <summary>Shares of hit points or ammunition. Below <c>Low</c> the bot needs more; below <c>Desperate</c> it leaves a fight for them.</summary>
    const float Low = 0.65f, Desperate = 0.3f;

    /// <summary>Metres from which the bot swaps its weapon for one on the ground.</summary>
    const float ArmsLength = 2;

    const int MostThings = 48;

    readonly Collider[] found = new Collider[MostThings];
    readonly LayerMask layer = LayerMask.Of(UnitLayers.PickUp);
    readonly Inventory? inventory = combatAI.Get<Inventory>();
    readonly bool holdsWeapons = combatAI.Get<IWeaponSwitcher>() != null, takesBonuses = combatAI.Get<IBuffInteractor>() != null;

    /// <summary>Items that the bot couldn't get, or has thrown away empty.</summary>
    readonly HashSet<PickUpBase> ignored = [];

    /// <summary>Whether the item still lies there to be picked up.</summary>
    public static bool IsAvailable(PickUpBase thing) => thing.IsAlive() && thing.Get<Collider>() is { IsOn: true };

    /// <summary>Returns the nearest item that is worth fetching; null if there is none.</summary>
    /// <param name="inFight">Whether to consider only items for which the bot leaves a fight.</param>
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

    /// <summary>Whether the bot needs the item so much that it leaves a fight for it.</summary>
    public bool IsUrgent(PickUpBase thing) =>
        Changes(thing, SettingName.HP) ? combatAI.Health < Desperate : botWeaponControl.IsEmpty && (thing is PickUpWeapon || Changes(thing, SettingName.Ammunition));

    /// <summary>Excludes an item from further searches, if it is still there.</summary>
    public void Ignore(PickUpBase thing)
    {
        if (IsAvailable(thing)) ignored.Add(thing);
    }

    /// <summary>Swaps an empty weapon for this one if it is near enough. Other items need no action, since the bot takes them by touching them.</summary>
    /// <returns>Whether the weapons were swapped.</returns>
    public bool TryPickUp(PickUpBase thing)
    {
        if (thing is not PickUpWeapon || !botWeaponControl.IsEmpty || DistanceTo(thing) > ArmsLength || combatAI.Controller is not { } unit) return false;
        var spent = botWeaponControl.Weapon?.Get<PickUpBase>();
        if (!thing.Interact(unit)) return false;
        if (spent != null) Ignore(spent);
        return true;
    }

    /// <summary>Returns how many metres the bot would go for this item; 0 if it has no use for it.</summary>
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
