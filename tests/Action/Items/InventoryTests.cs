namespace Action.Tests;

public sealed class InventoryTests : EmptyScene
{
    readonly Inventory inventory;

    public InventoryTests() => (inventory = Add<Inventory>()).Init();

    IInventorySlot Primary => inventory.GetSlot(ItemShopType.ItemPrimary)!;

    [Theory]
    [InlineData(null, 1)]
    [InlineData(0, 0)]
    public void AFullSlotRefusesAnItemUnlessForcedToDropAnother(int? inHand, int dropped)
    {
        InventoryItem[] items = [Item(), Item(), Item()];
        items[dropped].AddSubscriber(heard);
        Assert.Equal([true, true, false], items.Select(item => inventory.TrySetItem(item, force: item != items[2])));
        Assert.Empty(heard.Heard);

        if (inHand is { } index) inventory.SetInHand(items[index]);
        Assert.True(inventory.TrySetItem(items[2], force: true));
        Assert.Equal([items[1 - dropped], items[2]], inventory.AllItems);
        Assert.Equal((items[1 - dropped], items[2]), (Primary.Alternative, Primary.Current));
        Assert.Single(Heard(Message.ItemDropped));
        Assert.Null(items[dropped].Transform.Parent);
        Assert.Empty(play.Errors);
    }

    [Fact]
    public void ItemsThatAreTooHeavyWithoutASlotOrAlreadyCarriedAreAlwaysRefused()
    {
        var (first, helmet) = (Item(weight: 20), Item(ItemShopType.ItemHelmet, weight: 0));
        inventory.TrySetItem(first, force: false);
        Assert.False(inventory.TrySetItem(first, force: true));
        Assert.True(inventory.TrySetItem(Item(weight: 30), force: false));
        Assert.False(inventory.TrySetItem(Item(), force: true));
        Assert.False(inventory.TrySetItem(helmet, force: true));
        Assert.Equal(["Slot contains: 'Item=>[Type: ItemPrimary; Weight: 20]'", "Item is too heavy: '10' from '50'", "Slot is absent: 'ItemHelmet'"], play.Errors);

        inventory.AddItem(helmet);
        var only = Item(weight: 50);
        Assert.True(inventory.Change(only));
        Assert.Equal([helmet, only], inventory.AllItems);
    }

    [Fact]
    public void ConsumablesFormAStackThatIsDroppedWhenUsedUp()
    {
        var toucher = inventory.Object.Add<Collider>();
        for (var i = 0; i < 2; i++) Assert.True(Add<PickUpConsumable>(jar => (jar.id, jar.count) = (7, 5)).Interact(toucher));
        Assert.Equal((6, 1), (inventory.GetConsumable(7, 4), inventory.CurrentWeight));
        Assert.Equal((0, 0), (inventory.GetConsumable(7, 9), inventory.CurrentWeight));
        Assert.Equal(0, inventory.GetConsumable(7, 1));
    }

    InventoryItem Item(ItemShopType type = ItemShopType.ItemPrimary, int weight = 10) =>
        new SceneObject("Item", inventory.Transform).Add<InventoryItem>(item => (item.ItemType, item.Weight) = (type, weight));
}
