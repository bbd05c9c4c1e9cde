namespace Vrex.PILVANE;

/// <summary>Configuration of a weapon.</summary>
public class ReferenceWeaponPilvane : ReferenceSelectableObject, ILoadListener
{
    /// <summary>Turning speed of the weapon, length of its aiming line, and speed of its bullets.</summary>
    [Saved] public Settings Settings { get; set; } = new();

    /// <summary>Path of the bullet's template. Only read from content files; <see cref="ReferenceBase.Serialize"/> leaves it out.</summary>
    public string bulletPrefab = "";

    public ReferenceWeaponPilvane() => type = ReferenceType.Weapons;

    public void OnLoaded()
    {
        if (Prefab == "") Prefab = $"Prefabs/Weapons/{id}.pfb";
    }
}

/// <summary>Configuration of an enemy. Not used in a scene yet.</summary>
public class ReferenceUnitPilvane : Reference
{
    /// <summary>Values of the enemy, such as its hit points.</summary>
    [Saved] public Settings Settings { get; set; } = new();
    [Saved] public bool IsBoss { get; set; }
    [Saved] public UnitMovePattern MovePattern { get; set; }

    public ReferenceUnitPilvane() => type = ReferenceType.Units;
}

/// <summary>Way in which an enemy moves.</summary>
public enum UnitMovePattern { Run = 0, Jump = 1 }

/// <summary>Configuration of a level. No level can be played yet.</summary>
public class ReferenceLevelPilvane : Reference
{
    /// <summary>Values of the level. No level has any yet.</summary>
    [Saved] public Settings Settings { get; set; } = new();

    /// <summary>Ids of the enemies in the level.</summary>
    [Saved] public List<string> EnemyIDList { get; set; } = [];

    /// <summary>Id of the enemy that is the boss of the level.</summary>
    [Saved] public string BossID { get; set; } = "";

    public ReferenceLevelPilvane() => type = ReferenceType.Scenes;
}

/// <summary>Configuration of all weapons.</summary>
public class ReferenceWeaponsPilvane : ReferenceList<ReferenceWeaponPilvane>
{
    public override ReferenceType Type => ReferenceType.Weapons;

    /// <summary>Replaces all records of the collection.</summary>
    public void SetList(List<ReferenceWeaponPilvane> list) => Save([.. list]);
}

/// <summary>Configuration of all enemies.</summary>
public class ReferenceUnitsPilvane : ReferenceList<ReferenceUnitPilvane>
{
    public override ReferenceType Type => ReferenceType.Units;

    /// <summary>Replaces all records of the collection.</summary>
    public void SetList(List<ReferenceUnitPilvane> list) => Save([.. list]);
}

/// <summary>Configuration of all levels.</summary>
public class ReferenceLevelsPilvane : ReferenceList<ReferenceLevelPilvane>
{
    public override ReferenceType Type => ReferenceType.Scenes;

    /// <summary>Replaces all records of the collection.</summary>
    public void SetList(List<ReferenceLevelPilvane> list) => Save([.. list]);
}
