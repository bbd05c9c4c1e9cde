namespace Vrex;

/// <summary>Hands out the records of weapons by the names of their models.</summary>
public interface IWeaponStorage : IStatic
{
    IWeaponData? GetSettings(string name);
}

/// <summary>The record of a weapon. All who hold that weapon share it.</summary>
public interface IWeaponData
{
    int Id { get; }
    string Name { get; }

    /// <summary>The moves of whoever holds it.</summary>
    Moves? AnimatorController { get; }
    Settings? Settings { get; }
    Picture? IconSprite { get; }
}
