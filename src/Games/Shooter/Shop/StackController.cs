namespace Vrex;

/// <summary>
/// The primary weapons that the player takes into battle, in order. The lobby's stack is saved slot by slot. The battle's stack
/// is copied from it whenever a level is loaded.
/// </summary>
public class StackController : StaticBehaviour, IStackController
{
    const int Nothing = EntitiesContainer.Nothing;

    /// <summary>Whether the battle's stack is copied again when a match is about to start.</summary>
    public bool refreshOnHiding;

    /// <summary>Weapon ids by slot for a new player.</summary>
    public int[] startItems = [];

    /// <summary>Weapon ids in the lobby's slots. Only for inspecting this object while debugging.</summary>
    public int[] debugWeaponID = [];

    public override StaticType StaticType => StaticType.StackController;
    public List<StackItem> StackBase => field ??= Load();
    public List<StackItem> StackBattle { get; } = [];

    /// <summary>Returns the elements before the first empty one. Weapons behind a gap are not taken into battle.</summary>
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

    /// <summary>Puts a weapon into a slot and saves the change. If the weapon was in another slot, that slot becomes empty.</summary>
    public void AddToStack(int weaponId, int slotId) => Saves.Batch(() =>
    {
        if (!IsSlot(slotId)) return;
        while (weaponId != Nothing && GetSlotID(weaponId) is >= 0 and var former) Store(Nothing, former);
        Store(weaponId, slotId);
    });

    /// <summary>Adds a weapon to the first free slot. If the stack is full, replaces the first weapon.</summary>
    public void AddNewWeapon(int newWeaponID)
    {
        if (Contains(newWeaponID)) return;
        var slot = Math.Max(GetSlotID(Nothing), 0);
        AddToStack(newWeaponID, slot);
        Event(Message.StackChange, WeaponSlot.Primary, slot, newWeaponID);
        Log.Info($"[StackController] add to stack from shop {newWeaponID} to slot {slot}", this);
    }

    /// <summary>Empties a slot without saving the change, since the tile that requests this chooses the next weapon at once.</summary>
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

    /// <summary>Copies the lobby's stack to the battle's.</summary>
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
            // The catalogue sends the tile's choice again with the weapon's entry. In a battle the message carries no number.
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

    /// <summary>Subscribes to the UI, which also forwards the messages of the scene manager.</summary>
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

    /// <summary>Returns the weapon's id, or that of an empty slot if the catalogue no longer contains the weapon.</summary>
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

/// <summary>The primary weapons that the player takes into battle, in order.</summary>
public interface IStackController : IStatic
{
    /// <summary>The stack chosen in the lobby, with one element per slot.</summary>
    List<StackItem> StackBase { get; }

    /// <summary>The weapons that the player carries in the current battle.</summary>
    List<StackItem> StackBattle { get; }

    /// <summary>Adds a picked-up weapon to the front of the battle's stack, and announces it as the weapon in hand.</summary>
    void AddToBattleStack(int weaponId);

    /// <summary>Returns the first slot that contains the weapon, or -1.</summary>
    int GetSlotID(int weaponID);

    /// <summary>Returns the id of the weapon in a slot; -1 if the slot is empty or does not exist.</summary>
    int GetWeaponID(int slotID);

    /// <summary>Returns the lobby's stack up to its first empty slot.</summary>
    List<StackItem> NormaliseStack();
}

/// <summary>Slot of the weapon stack. The id is -1 if the slot is empty.</summary>
public class StackItem(int weaponId = -1)
{
    public int weaponId = weaponId;

    /// <summary>Charge of the weapon, 0 to 1.</summary>
    public float weaponCharge = 1;

    public static StackItem Empty() => new();
}
