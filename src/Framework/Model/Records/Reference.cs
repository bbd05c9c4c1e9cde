namespace Vrex;

/// <summary>Base class of configuration records that have a name and a prefab.</summary>
public abstract class Reference : ReferenceIcon
{
    /// <summary>Text key of the name.</summary>
    [Saved] public string name = "";

    /// <summary>Path of the object's template.</summary>
    [Saved] public string Prefab { get; set; } = "";

    protected Reference() { }

    protected Reference(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>Text key of the name. Some subclasses return the translated name.</summary>
    public virtual string Name { get => name; set => name = value; }
}

/// <summary>Record of a game's configuration, such as a resource, a quest or a unit.</summary>
public interface IReference : ISaved
{
    /// <summary>Unique id that begins with the name of the collection, such as "resources.gold".</summary>
    string Id { get; }

    /// <summary>Version label. A new label resets the values that players have saved for this record.</summary>
    string ClearVersion { get; }

    /// <summary>Position of the record in sorted lists.</summary>
    long Order { get; }
    ReferenceType Type { get; }

    /// <summary>Player's data for this record, or null if there is none.</summary>
    Data? Data { get; }

    /// <summary>Whether lists in the game show the record.</summary>
    bool Draw { get; }
}
