namespace Vrex;

/// <summary>The items of one kind, in the order in which they were added.</summary>
public class InventorySlot(ItemShopType itemType, int maxSize) : IInventorySlot
{
    public const int Unlimited = -1;

    public ItemShopType ItemType => itemType;
    public List<IInventoryItem> Items { get; } = [];
    public int MaxSize { get; set; } = maxSize;
    public int CurrentSize => Items.Count;
    public bool IsFull => MaxSize >= 0 && CurrentSize >= MaxSize;
    public IInventoryItem? Current { get; private set; }
    public IInventoryItem? Alternative { get; private set; }

    public void AddItem(IInventoryItem item)
    {
        if (Items is [var first, ..]) Alternative = first;
        Items.Add(Current = item);
    }

    public void DropItem(IInventoryItem item) => Items.Remove(item);
}

/// <summary>The items of one kind.</summary>
public interface IInventorySlot
{
    ItemShopType ItemType { get; }
    List<IInventoryItem> Items { get; }

    /// <summary>Below 0 there is no limit.</summary>
    int MaxSize { get; set; }
    int CurrentSize { get; }

    /// <summary>The one that was added last, and the one that was the first then.</summary>
    IInventoryItem? Current { get; }
    IInventoryItem? Alternative { get; }

    void AddItem(IInventoryItem item);
    void DropItem(IInventoryItem item);
}
