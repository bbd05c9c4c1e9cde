namespace Vrex;

/// <summary>How often a product can be bought: again and again, or once.</summary>
public enum ProductType { Consumable = 0, NonConsumable = 1, Subscription = 2 }
