namespace Vrex;

/// <summary>What a unit carries, in slots by kind and up to a weight.</summary>
public interface IInventory : ISubscriber
{
    void Init();

    /// <param name="force">Whether a full slot drops something to make room.</param>
    bool TrySetItem(IInventoryItem item, bool force);

    /// <summary>Takes from a stack, and says what is left of it.</summary>
    int GetConsumable(int id, int need);
}

/// <summary>Something that can be carried.</summary>
public interface IInventoryItem : IPickUpSender
{
    int Id { get; }
    ItemShopType ItemType { get; }
    int Weight { get; }

    void Drop();
}

/// <summary>The items of one kind.</summary>
public interface IInventorySlot
{
    ItemShopType ItemType { get; }
    List<IInventoryItem> Items { get; }

    /// <summary>Below 0 there is no limit.</summary>
    int MaxSize { get; }
    int CurrentSize { get; }
    IInventoryItem? Current { get; }
    IInventoryItem? Alternative { get; }

    void AddItem(IInventoryItem item);
    void DropItem(IInventoryItem item);
}
