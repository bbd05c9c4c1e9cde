namespace Vrex;

/// <summary>Makes its object an item that a unit can carry. Announces <see cref="Message.ItemDropped"/> when the object is back in the level.</summary>
public class InventoryItem : SenderBehaviour, IInventoryItem
{
    public int Id { get; set; } = -1;
    public int Weight { get; set; }

    public ItemShopType ItemType { get; set; }

    public void Drop()
    {
        Transform.SetParent(null);
        Event(Message.ItemDropped);
    }

    public override string ToString() => $"{Object.Name}=>[Type: {ItemType}; Weight: {Weight}]";

    protected override void OnMissingSubscriber() => this.ReportMissingSubscriber();
    protected override void OnDestroyed() => Object.GetAbove<Inventory>()?.RemoveDestroyed(this);
}

/// <summary>Stack of things that are used up. It has no object in the level.</summary>
public class Consumable(int id, int count) : Sender, IInventoryItem
{
    public int Id { get; set; } = id;
    public int Count { get; set; } = count;
    public override string Description { get; set; } = "";
    public ItemShopType ItemType => ItemShopType.ItemConsumable;
    public int Weight => 1;

    public void Drop() => Log.Info("Shell dropped!");

    protected override void OnMissingSubscriber() => this.ReportMissingSubscriber();
}

/// <summary>Item that a unit can carry.</summary>
public interface IInventoryItem : IPickUpSender
{
    int Id { get; }
    ItemShopType ItemType { get; }

    /// <summary>Part of the weight that an inventory can hold.</summary>
    int Weight { get; }

    /// <summary>Puts the item back into the level.</summary>
    void Drop();
}
