namespace Vrex.PILVANE;

/// <summary>Saved data of a weapon: its level, and the number of shots fired. Nothing in the game changes them yet.</summary>
public class DataWeaponPilvane : DataSelectableObject
{
    public DataWeaponPilvane(string id, IReference reference) : base(id, reference) { }

    public DataWeaponPilvane(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    [Saved] public long Shots { get; private set; }
    [Saved] public long Level { get; private set; }
    public override ReferenceWeaponPilvane? Reference => base.Reference as ReferenceWeaponPilvane;

    public void Upgrade()
    {
        Level++;
        Send();
    }

    /// <summary>Adds to the number of shots fired.</summary>
    public void IncrementShots(long count)
    {
        Shots += count;
        Send();
    }
}

/// <summary>Saved data of an enemy. Has no values of its own yet.</summary>
public class DataUnitPilvane : Data
{
    public DataUnitPilvane(string id, IReference reference) : base(id, reference) { }

    public DataUnitPilvane(Dictionary<string, object?>? dictionary) : base(dictionary) { }
}

/// <summary>Saved data of a level. Has no values of its own yet.</summary>
public class DataLevelPilvane : Data
{
    public DataLevelPilvane(string id, IReference reference) : base(id, reference) { }

    public DataLevelPilvane(Dictionary<string, object?>? dictionary) : base(dictionary) { }
}

/// <summary>Saved data of all weapons.</summary>
public class DataWeaponsPilvane : DataSelectableObjects
{
    public override ReferenceType ReferenceType => ReferenceType.Weapons;
    public override Data Create(IReference record) => new DataWeaponPilvane(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataWeaponPilvane(dictionary);
}

/// <summary>Saved data of all enemies.</summary>
public class DataUnitsPilvane : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Units;
    public override Data Create(IReference record) => new DataUnitPilvane(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataUnitPilvane(dictionary);
}

/// <summary>Saved data of all levels.</summary>
public class DataLevelsPilvane : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Scenes;
    public override Data Create(IReference record) => new DataLevelPilvane(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataLevelPilvane(dictionary);
}
