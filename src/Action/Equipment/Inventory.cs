namespace Vrex;

/// <summary>Items that a unit carries, in slots by type and up to a total weight. The player's inventory opens its page at a key.</summary>
public class Inventory : DescribedBehaviour, IInventory
{
    const int MostWeight = 50, PrimaryPlaces = 2, SecondaryPlaces = 1;

    readonly List<IInventoryItem> allItems = [];
    readonly Dictionary<ItemShopType, InventorySlot> slots = [];
    IInventoryItem? inHand;

    /// <summary>All items, in the order in which they were added.</summary>
    public IReadOnlyList<IInventoryItem> AllItems => allItems;

    /// <summary>The greatest total weight that the unit can carry.</summary>
    public int Weight => MostWeight;
    public int CurrentWeight => allItems.Sum(item => item.Weight);

    public IInventorySlot? GetSlot(ItemShopType type) => slots.GetValueOrDefault(type);

    /// <summary>Creates the slots for weapons and consumables.</summary>
    public void Init()
    {
        slots[ItemShopType.ItemPrimary] = new(ItemShopType.ItemPrimary, PrimaryPlaces);
        slots[ItemShopType.ItemSecondary] = new(ItemShopType.ItemSecondary, SecondaryPlaces);
        slots[ItemShopType.ItemConsumable] = new(ItemShopType.ItemConsumable, InventorySlot.Unlimited);
    }

    /// <summary>Tells the inventory which item is in hand. A full slot drops this one first.</summary>
    public void SetInHand(IInventoryItem? item) => inHand = item;

    /// <summary>Whether the item fits: it isn't too heavy, and its slot isn't full.</summary>
    public bool HasRoomFor(IInventoryItem item) => CurrentWeight + item.Weight <= Weight && slots.GetValueOrDefault(item.ItemType) is { IsFull: false };

    public bool TrySetItem(IInventoryItem item, bool force)
    {
        Log.Info($"[{Object.Name.Color("cyan")}] try to get Item: [{$"{item}".Color("green")}]", this);
        if (IsTooHeavy(item, CurrentWeight) || FindSlot(item.ItemType) is not { } slot) return false;
        if (slot.Items.Contains(item))
        {
            Log.Error($"Slot contains: '{item}'", this);
            return false;
        }
        if (slot.IsFull)
        {
            if (!force) return false;
            DropItem(inHand != null && slot.Items.Contains(inHand) ? inHand : slot.Items[^1]);
        }
        AddItem(item);
        return true;
    }

    /// <summary>Takes up to this many pieces from a stack of consumables.</summary>
    /// <returns>How many are left in the stack; 0 if there is no such stack.</returns>
    public int GetConsumable(int id, int need)
    {
        if (GetItem(ItemShopType.ItemConsumable, id) is not Consumable stack) return 0;
        stack.Count -= Math.Min(stack.Count, Math.Max(need, 0));
        if (stack.Count == 0) DropItem(stack);
        return stack.Count;
    }

    public IInventoryItem? GetItem(ItemShopType type, int id) => FindSlot(type)?.Items.Find(item => item.Id == id);

    /// <summary>Adds an item without checking weight or room. A new type gets a slot without a limit.</summary>
    public void AddItem(IInventoryItem item)
    {
        if (!slots.TryGetValue(item.ItemType, out var slot)) slots[item.ItemType] = slot = new(item.ItemType, InventorySlot.Unlimited);
        slot.AddItem(item);
        allItems.Add(item);
    }

    /// <summary>Removes an item and puts it back into the level.</summary>
    public void DropItem(IInventoryItem item)
    {
        if (FindSlot(item.ItemType) == null) return;
        RemoveDestroyed(item);
        item.Drop();
    }

    /// <summary>Removes an item that was destroyed, and so can't be dropped.</summary>
    public void RemoveDestroyed(IInventoryItem item)
    {
        GetSlot(item.ItemType)?.DropItem(item);
        allItems.Remove(item);
    }

    /// <summary>Removes all items of a type without dropping them.</summary>
    public void ClearSlot(ItemShopType type)
    {
        if (GetSlot(type) is not { } slot) return;
        allItems.RemoveAll(slot.Items.Contains);
        slot.Items.Clear();
    }

    /// <summary>Replaces all items of the same type with this one, unless it would be too heavy together with the rest.</summary>
    public bool Change(IInventoryItem item)
    {
        if (IsTooHeavy(item, CurrentWeight - (GetSlot(item.ItemType)?.Items.Sum(held => held.Weight) ?? 0))) return false;
        ClearSlot(item.ItemType);
        AddItem(item);
        return true;
    }

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.Button && parameters.IsButton(ButtonKey.Inventory)) SendToUI(Message.RequestPage, Page.Inventory, this);
    }

    protected override void OnFirstFrame()
    {
        if (Get<IUnitController>() is { IsMine: true }) ExtensionsBase.AddSubscriber(StaticType.Input, this);
    }

    bool IsTooHeavy(IInventoryItem item, int carried)
    {
        if (carried + item.Weight <= Weight) return false;
        Log.Error($"Item is too heavy: '{item.Weight}' from '{carried}'", this);
        return true;
    }

    InventorySlot? FindSlot(ItemShopType type)
    {
        if (!slots.TryGetValue(type, out var slot)) Log.Error($"Slot is absent: '{type}'", this);
        return slot;
    }
}

/// <summary>Items that a unit carries.</summary>
public interface IInventory : ISubscriber
{
    /// <summary>Creates the slots. Must be called before the first item is added.</summary>
    void Init();

    /// <summary>Adds an item, unless it is too heavy or its slot is full. Returns whether it was added.</summary>
    /// <param name="force">Whether a full slot drops something to make room: the item in hand, or else the newest.</param>
    bool TrySetItem(IInventoryItem item, bool force);
    void SetInHand(IInventoryItem? item);

    /// <summary>Takes pieces from a stack of consumables, and returns how many are left.</summary>
    int GetConsumable(int id, int need);
}
