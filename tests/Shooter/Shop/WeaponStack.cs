namespace Shooter.Tests;

/// <summary>Ids of the weapons, and access to the player's weapon stack.</summary>
static class WeaponStack
{
    public const int Empty = -1, Corker = 1, Gumballer = 2, Horn = 3, Pencil = 4, Rocket = 5, Lobber = 6;

    public static StackController Stack => (StackController)ShooterServices.Stack!;
    public static int[] Slots => [.. Stack.GetWeaponIDList()];
    public static int[] Carried => [.. Stack.StackBattle.Select(item => item.weaponId)];

    public static IShopEntity Article(int id) => ShooterGame.Catalogue.GetShopEntityByID(id)!;

    public static void Fill(params int[] ids)
    {
        for (var slot = 0; slot < Stack.StackBase.Count; slot++) Stack.AddToStack(slot < ids.Length ? ids[slot] : Empty, slot);
    }
}
