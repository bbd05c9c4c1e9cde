namespace Vrex;

/// <summary>Consumable that goes into the inventory of the unit that touches it. It joins a stack of its kind, if there is one.</summary>
public class PickUpConsumable : PickUpBase
{
    public int id, count = 1;

    public PickUpConsumable() => SetActiveAfterInteract = true;

    public override bool Interact(Collider other, bool force) => Interact(other);

    public override bool Interact(Collider other)
    {
        if (other.Get<Inventory>() is not { } inventory) return false;
        if (inventory.GetItem(ItemShopType.ItemConsumable, id) is not Consumable stack) return inventory.TrySetItem(new Consumable(id, count), force: false);
        stack.Count += count;
        return true;
    }
}
