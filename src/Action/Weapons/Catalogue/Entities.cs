namespace Vrex;

/// <summary>The catalogue of a game with weapons.</summary>
public interface IEntitiesContainer : IStatic
{
    IWeaponEntity? GetWeaponByID(int id);
}

/// <summary>An entry with a model for the menus and one for the battle.</summary>
public interface IPrefabEntity : IEntity
{
    string Subfolder { get; }
    string PrefabBase { get; }
    string PrefabBattle { get; }
}

/// <summary>An entry with characteristics.</summary>
public interface IBattleEntity : IPrefabEntity
{
    Settings? Settings { get; }
}

public interface IWeaponEntity : IBattleEntity
{
    string Id { get; }
    WeaponClass WeaponClass { get; }
    WeaponSlot Slot { get; }
}

public interface IUnitEntity : IBattleEntity
{
    IWeaponEntity? PrimaryWeapon { get; set; }
}

/// <summary>An entry that has to be bought.</summary>
public interface IResearchEntity
{
    ItemShopState State { get; set; }
    Cost? Cost { get; }
}

/// <summary>How far an entry is the player's.</summary>
public enum ItemShopState { Locked = 0, Priced = 1, Selected = 2, Available = 3 }
