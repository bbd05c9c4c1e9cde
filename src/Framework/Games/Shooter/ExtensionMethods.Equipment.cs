/*
 * Translates between the parts of a soldier, the equipment slots and the template folders of shop
 * items. Several parts can share one slot, so ToSlot loses detail that ToType can't restore.
 * Values without a case give None, or the folder "None/", instead of an exception.
 */
namespace Vrex;

public static partial class ExtensionMethods
{
    /// <summary>The slot whose equipment dresses this part.</summary>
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

    /// <summary>
    /// Gives one part for each slot, though ToSlot may accept two. A slot survives the way through
    /// both methods, but a part may not: Head goes to the Helmet slot and comes back as Helmet, and
    /// Legs comes back as Pants.
    /// </summary>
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

    /// <summary>The folder of the item's templates.</summary>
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
