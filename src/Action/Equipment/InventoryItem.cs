namespace Vrex;

/// <summary>Lets its object be carried. It announces <see cref="Message.ItemDropped"/> when it is back in the world.</summary>
public class InventoryItem : SenderBehaviour, IInventoryItem
{
    public int id = -1;
    public int weight;

    public int Id => id;
    public int Weight => weight;
    public ItemShopType ItemType { get; set; }

    public void Drop()
    {
        Transform.SetParent(null);
        Event(Message.ItemDropped);
    }

    public override string ToString() => $"{Object.Name}=>[Type: {ItemType}; Weight: {Weight}]";

    protected override void OnMissingSubscriber() => Log.Error($"Subscriber is null! {Description}", this);
}

/// <summary>A stack of things that are used up, which has no object in the world.</summary>
public class Consumable(int id, int count) : IInventoryItem
{
    readonly SubscriberList subscribers = new();

    public int Id { get; set; } = id;
    public int Count { get; set; } = count;
    public string Description { get; set; } = "";
    public ItemShopType ItemType => ItemShopType.ItemConsumable;
    public int Weight => 1;
    public IReadOnlyList<ISubscriber> Subscribers => subscribers.Present;

    public void Drop() => Log.Info("Shell dropped!");

    public void AddSubscriber(ISubscriber subscriber)
    {
        if (subscriber.IsAlive()) subscribers.Add(subscriber);
        else Log.Error($"Subscriber is null! {Description}");
    }

    public void RemoveSubscriber(ISubscriber subscriber) => subscribers.Remove(subscriber);
    public void Event(Message message, params object?[] parameters) => subscribers.Send(message, parameters);
}

/// <summary>Something that can be carried.</summary>
public interface IInventoryItem : IPickUpSender
{
    int Id { get; }
    ItemShopType ItemType { get; }
    int Weight { get; }

    void Drop();
}
