namespace Vrex;

/// <summary>The shooter's own services. Each is nothing where the scene has none.</summary>
public static class ShooterServices
{
    /// <summary>What the player has earned and chosen. The framework's profile, which keeps the collections, stands beside it.</summary>
    public static Profile? Player => StaticContainer.Get(StaticType.Profile) as Profile;
    public static EntitiesContainer? Catalogue => StaticContainer.Get(StaticType.Entities) as EntitiesContainer;
    public static Scenes? Scenes => StaticContainer.Get(StaticType.SceneManager) as Scenes;
    public static IStackController? Stack => StaticContainer.Get(StaticType.StackController) as IStackController;
    public static IItemShopController? Shop => StaticContainer.Get(StaticType.ItemShopController) as IItemShopController;
}
