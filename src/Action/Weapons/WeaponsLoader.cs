namespace Vrex;

/// <summary>Holds the models of weapons, and turns them into things to pick up.</summary>
public interface IWeaponsLoader : IStatic
{
    void PrepareModelToSpawn(SceneObject model);
    Template? GetWeaponByName(string name);
}
