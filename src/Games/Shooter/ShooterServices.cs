namespace Vrex;

/// <summary>The shooter's services. Each is null if the scene does not contain it.</summary>
public static class ShooterServices
{
    /// <summary>The player's credits, experience and equipment. Not the framework's profile, which contains the saved collections.</summary>
    public static Profile? Player => StaticContainer.Get(StaticType.Profile) as Profile;

    /// <summary>The catalogue of soldiers, weapons and articles.</summary>
    public static EntitiesContainer? Catalogue => StaticContainer.Get(StaticType.Entities) as EntitiesContainer;

    public static Scenes? Scenes => StaticContainer.Get(StaticType.SceneManager) as Scenes;

    /// <summary>The weapons that the player takes into battle.</summary>
    public static IStackController? Stack => StaticContainer.Get(StaticType.StackController) as IStackController;

    public static IItemShopController? Shop => StaticContainer.Get(StaticType.ItemShopController) as IItemShopController;
}
