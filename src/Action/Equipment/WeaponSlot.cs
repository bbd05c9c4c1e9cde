/*
 * Names equipment slots and the dressable parts of a character, and converts between them with
 * switch tables. Several parts can share one slot, so going from part to slot and back may yield a
 * different part. A third table turns an item's shop type into a folder name that ends in a slash.
 * Values without an entry of their own give None or "None/" instead of an exception.
 */
namespace Vrex;

/// <summary>Slots of a soldier's equipment.</summary>
public enum WeaponSlot
{
    None = 0,
    Primary = 1,
    Secondary = 2,
    Consumable = 3,
    Turret = 4,
    Grenade = 5,
    /// <summary>
    /// Differs from None in value, but ToType turns both into CustomizeType.None.
    /// </summary>
    Empty = 6,
    Helmet = 7,
    Bags = 8,
    Vest = 9,
    Jacket = 10,
    Gloves = 11,
    Glasses = 12,
    Neck = 13,
    Boots = 14,
    Pants = 15,
}

/// <summary>Parts of a character that can be dressed.</summary>
public enum CustomizeType
{
    /// <summary>
    /// The numbers don't match those of WeaponSlot, so convert with ToSlot and not by a cast: Vest
    /// is 2 here, which as a WeaponSlot would be Secondary.
    /// </summary>
    None = 0,
    Helmet = 1,
    Vest = 2,
    Bags = 3,
    Jacket = 4,
    Gloves = 5,
    Glasses = 6,
    /// <summary>
    /// Shares the Helmet slot: ToSlot gives WeaponSlot.Helmet, from which ToType returns Helmet,
    /// not Head.
    /// </summary>
    Head = 7,
    Neck = 8,
    Pants = 9,
    Boots = 10,
    /// <summary>
    /// Goes to the Jacket slot, whereas the folder "Body/" in GetTypeName belongs to vests.
    /// </summary>
    Body = 11,
    Extra = 12,
    Legs = 13,
}

public static class EquipmentExtensions
{
    /// <summary>Returns the slot whose equipment dresses this part of the body.</summary>
    public static WeaponSlot ToSlot(this CustomizeType slot) => slot switch
    {
        CustomizeType.Helmet or CustomizeType.Head => WeaponSlot.Helmet,
        CustomizeType.Vest => WeaponSlot.Vest,
        CustomizeType.Bags or CustomizeType.Extra => WeaponSlot.Bags,
        CustomizeType.Jacket or CustomizeType.Body => WeaponSlot.Jacket,
        CustomizeType.Gloves => WeaponSlot.Gloves,
        CustomizeType.Glasses => WeaponSlot.Glasses,
        CustomizeType.Neck => WeaponSlot.Neck,
        CustomizeType.Pants or CustomizeType.Legs => WeaponSlot.Pants,
        CustomizeType.Boots => WeaponSlot.Boots,
        _ => WeaponSlot.None,
    };

    /// <summary>Returns the part of the body that this slot dresses; None for weapons.</summary>
    public static CustomizeType ToType(this WeaponSlot slot) => slot switch
    {
        WeaponSlot.Helmet => CustomizeType.Helmet,
        WeaponSlot.Bags => CustomizeType.Bags,
        WeaponSlot.Vest => CustomizeType.Vest,
        WeaponSlot.Jacket => CustomizeType.Jacket,
        WeaponSlot.Gloves => CustomizeType.Gloves,
        WeaponSlot.Glasses => CustomizeType.Glasses,
        WeaponSlot.Neck => CustomizeType.Neck,
        WeaponSlot.Boots => CustomizeType.Boots,
        WeaponSlot.Pants => CustomizeType.Pants,
        _ => CustomizeType.None,
    };

    /// <summary>Returns the folder with the templates of this type of item.</summary>
    public static string GetTypeName(this ItemShopType item) => item switch
    {
        ItemShopType.ItemPrimary => "Primary/",
        ItemShopType.ItemSecondary => "Secondary/",
        ItemShopType.ItemConsumable => "Consumable/",
        ItemShopType.ItemHelmet => "Hat/",
        ItemShopType.ItemVest => "Body/",
        ItemShopType.ItemTurret => "Turret/",
        ItemShopType.ItemGrenade => "Grenade/",
        ItemShopType.ItemBags => "Belt/",
        _ => "None/",
    };
}
