namespace Vrex;

/// <summary>
/// The primary weapons that the player takes into battle, in their order. The lobby's stack is stored slot by slot;
/// that of the battle is made from it whenever a level is loaded.
/// </summary>
public class StackController : StaticBehaviour, IStackController
{
    const int Nothing = EntitiesContainer.Nothing;

    /// <summary>Whether the battle's stack is made anew when a match is about to start.</summary>
    public bool refreshOnHiding;

    /// <summary>What each slot holds until it is first stored.</summary>
    public int[] startItems = [];

    /// <summary>The ids in the lobby's slots, for whoever inspects this object.</summary>
    public int[] debugWeaponID = [];

    public override StaticType StaticType => StaticType.StackController;
    public List<StackItem> StackBase => field ??= Load();
    public List<StackItem> StackBattle { get; } = [];

    /// <summary>The elements before the first empty one: what comes after a gap never reaches a battle.</summary>
    public static List<StackItem> NormaliseStack(List<StackItem> list) => [.. list.TakeWhile(item => item.weaponId != Nothing)];

    public List<StackItem> NormaliseStack() => NormaliseStack(StackBase);
    public List<int> GetWeaponIDList() => StackBase.ConvertAll(item => item.weaponId);
    public int GetSlotID(int weaponID) => StackBase.FindIndex(item => item.weaponId == weaponID);
    public bool Contains(int weaponID) => GetSlotID(weaponID) >= 0;
    public void RefreshDebugValues() => debugWeaponID = [.. GetWeaponIDList()];

    public int GetWeaponID(int slotID)
    {
        if (IsSlot(slotID)) return StackBase[slotID].weaponId;
        Log.Info($"[Stack Controller] Slot Id is {slotID} not valid to Stack count {StackBase.Count}", this);
        return Nothing;
    }

    /// <summary>A weapon that stood in another slot leaves that empty.</summary>
    public void AddToStack(int weaponId, int slotId) => Saves.Batch(() =>
    {
        if (!IsSlot(slotId)) return;
        while (weaponId != Nothing && GetSlotID(weaponId) is >= 0 and var former) Store(Nothing, former);
        Store(weaponId, slotId);
    });

    /// <summary>Into the first free slot, or else in place of the first weapon.</summary>
    public void AddNewWeapon(int newWeaponID)
    {
        if (Contains(newWeaponID)) return;
        var slot = Math.Max(GetSlotID(Nothing), 0);
        AddToStack(newWeaponID, slot);
        Event(Message.StackChange, WeaponSlot.Primary, slot, newWeaponID);
        Log.Info($"[StackController] add to stack from shop {newWeaponID} to slot {slot}", this);
    }

    /// <summary>Not stored: the tile that asks for it names the next weapon at once.</summary>
    public void DeselectSlot(int slotID)
    {
        if (!IsSlot(slotID)) return;
        StackBase[slotID] = StackItem.Empty();
        Log.Info($"[Stack Controller] Deselected slot number {slotID} to weapon ID -1", this);
    }

    public void AddToBattleStack(int weaponId)
    {
        StackBattle.Insert(0, new(weaponId));
        Announce(0);
    }

    public void Refresh()
    {
        StackBattle.Clear();
        StackBattle.AddRange(NormaliseStack());
        Announce(0);
    }

    public override void Reaction(Message message, object?[] parameters)
    {
        var number = parameters.Int();
        switch (message)
        {
            case Message.LevelLoaded:
            case Message.GamePhase when refreshOnHiding && number == (int)GamePhase.WaitingForStart:
                Refresh();
                break;
            // The catalogue repeats a tile's choice with the weapon's entry; a battle's has no number.
            case Message.WeaponChase when parameters.Get<WeaponSlot>(0) == WeaponSlot.Primary && parameters.ContainsType<int>() && !parameters.ContainsType<IWeaponEntity>():
                AddToStack(number, parameters.Get<int>(1));
                break;
            case Message.AddToStackNew when parameters.Get<bool>(0) && parameters.Get<ItemShopType>(0) == ItemShopType.ItemPrimary:
                Log.Info($"[StackController] add to stack from shop {number}", this);
                AddNewWeapon(number);
                break;
            case Message.SetWeapon:
                LogReaction(message, parameters);
                if (number >= 0 && number < StackBattle.Count) Announce(number);
                break;
            case Message.WeaponDropped:
                LogReaction(message, parameters);
                if (StackBattle.Count > 0) StackBattle.RemoveAt(0);
                Announce(0);
                break;
            case Message.SetStackElements when !parameters.Get<bool>(0): Event(message, true, GetWeaponIDList()); break;
            case Message.DeselectSlot: DeselectSlot(number); break;
            case Message.RefreshDebug: RefreshDebugValues(); break;
            case Message.EntitySell when GetSlotID(number) is >= 0 and var slot:
                AddToStack(Nothing, slot);
                Log.Info($"[Stack Controller] Sell item and set ID -1 to slot {slot}", this);
                break;
        }
    }

    /// <summary>The hub passes on what the scene service says.</summary>
    protected override void OnFirstFrame()
    {
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
        if (UI is { } hub) AddSubscriber(hub);
    }

    static SaveInt PreferenceOf(int slot, int weaponId)
    {
        var preference = new SaveInt(SaveKey.Slot, slot);
        preference.SetDepth(new SaveInt(SaveKey.Weapon, weaponId));
        return preference;
    }

    /// <summary>An update may have dropped the weapon.</summary>
    static int IfThere(int weaponId) => ShooterServices.Catalogue is { } catalogue && catalogue.FindWeapon(weaponId) == null ? Nothing : weaponId;

    List<StackItem> Load()
    {
        debugWeaponID = new int[ShooterServices.Player?.Slots ?? 1];
        for (var slot = 0; slot < debugWeaponID.Length; slot++)
        {
            debugWeaponID[slot] = IfThere((int)PreferenceOf(slot, slot < startItems.Length ? startItems[slot] : Nothing).Load());
            Log.Info($"[Stack Controller] Loaded slot number {slot} with weapon ID {debugWeaponID[slot]}", this);
        }
        return [.. debugWeaponID.Select(id => new StackItem(id))];
    }

    void Store(int weaponId, int slot)
    {
        StackBase[slot] = new(weaponId);
        debugWeaponID[slot] = weaponId;
        PreferenceOf(slot, weaponId).Save();
    }

    bool IsSlot(int index) => index >= 0 && index < StackBase.Count;

    void Announce(int index) => Event(Message.StackWeaponTaken, WeaponSlot.Primary, StackBattle.ElementAtOrDefault(index)?.weaponId ?? Nothing, StackBattle);

    void LogReaction(Message message, object?[] parameters) =>
        Log.Info($"{Object.Name}: reaction on {message}; parameters: {parameters.ToStringDebug()}; Stack: {StackBattle.Count}", this);
}

/// <summary>The primary weapons that the player takes into battle, in their order.</summary>
public interface IStackController : IStatic
{
    /// <summary>As it was chosen in the lobby, one element a slot.</summary>
    List<StackItem> StackBase { get; }

    /// <summary>What the player carries now.</summary>
    List<StackItem> StackBattle { get; }

    /// <summary>Puts a weapon that was picked up at the front, and announces it as the one in hand.</summary>
    void AddToBattleStack(int weaponId);

    /// <summary>The first slot that holds the weapon, or -1.</summary>
    int GetSlotID(int weaponID);

    /// <summary>-1 for an empty slot, and for one that there is not.</summary>
    int GetWeaponID(int slotID);

    /// <summary>The lobby's stack up to its first gap.</summary>
    List<StackItem> NormaliseStack();
}

/// <summary>One slot of the stack; -1 is an empty one.</summary>
public class StackItem(int weaponId = -1)
{
    public int weaponId = weaponId;
    public float weaponCharge = 1;

    public static StackItem Empty() => new();
}
