namespace Vrex.PILVANE;

/// <summary>Configuration of a weapon: its turning speed, the length of its aiming line, and the speed of its bullets.</summary>
public class ReferenceWeaponPilvane : ReferenceSelectableObject, ILoadListener
{
    [Saved] public Settings Settings { get; set; } = new();

    /// <summary>Path of the bullet's template. Not part of the dictionary form.</summary>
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
    [Saved] public Settings Settings { get; set; } = new();
    [Saved] public bool IsBoss { get; set; }
    [Saved] public UnitMovePattern MovePattern { get; set; }

    public ReferenceUnitPilvane() => type = ReferenceType.Units;
}

/// <summary>Way in which an enemy moves.</summary>
public enum UnitMovePattern { Run = 0, Jump = 1 }

/// <summary>Configuration of a level: the ids of its enemies and its boss. Not playable yet.</summary>
public class ReferenceLevelPilvane : Reference
{
    [Saved] public Settings Settings { get; set; } = new();
    [Saved] public List<string> EnemyIDList { get; set; } = [];
    [Saved] public string BossID { get; set; } = "";

    public ReferenceLevelPilvane() => type = ReferenceType.Scenes;
}

public class ReferenceWeaponsPilvane : ReferenceList<ReferenceWeaponPilvane>
{
    public override ReferenceType Type => ReferenceType.Weapons;

    public void SetList(List<ReferenceWeaponPilvane> list) => Save([.. list]);
}

public class ReferenceUnitsPilvane : ReferenceList<ReferenceUnitPilvane>
{
    public override ReferenceType Type => ReferenceType.Units;

    public void SetList(List<ReferenceUnitPilvane> list) => Save([.. list]);
}

public class ReferenceLevelsPilvane : ReferenceList<ReferenceLevelPilvane>
{
    public override ReferenceType Type => ReferenceType.Scenes;

    public void SetList(List<ReferenceLevelPilvane> list) => Save([.. list]);
}
