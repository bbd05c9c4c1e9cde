namespace Vrex;

/// <summary>Items of one type, in the order in which they were added.</summary>
public class InventorySlot(ItemShopType itemType, int maxSize) : IInventorySlot
{
    /// <summary>The <see cref="MaxSize"/> of a slot without a limit.</summary>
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

/// <summary>Items of one type.</summary>
public interface IInventorySlot
{
    ItemShopType ItemType { get; }
    List<IInventoryItem> Items { get; }

    /// <summary>Greatest number of items; below 0 there is no limit.</summary>
    int MaxSize { get; set; }

    /// <summary>Number of items in the slot.</summary>
    int CurrentSize { get; }

    /// <summary>The item that was added last; null before the first.</summary>
    IInventoryItem? Current { get; }

    /// <summary>The item that was the first in the slot when the last one was added; null if the slot was empty then.</summary>
    IInventoryItem? Alternative { get; }

    void AddItem(IInventoryItem item);
    void DropItem(IInventoryItem item);
}
