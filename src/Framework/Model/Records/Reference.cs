namespace Vrex;

/// <summary>A record with a name and a template: the base of most configuration.</summary>
public abstract class Reference : ReferenceIcon
{
    [Saved] public string name = "";

    /// <summary>The path of the template.</summary>
    [Saved] public string Prefab { get; set; } = "";

    protected Reference() { }

    protected Reference(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>The key of the translated name.</summary>
    public virtual string Name { get => name; set => name = value; }
}

/// <summary>A record of the game's configuration.</summary>
public interface IReference : ISaved
{
    /// <summary>Dotted, beginning with the collection's name: "resources.gold".</summary>
    string Id { get; }

    /// <summary>A new label resets the values that players have saved.</summary>
    string ClearVersion { get; }
    long Order { get; }
    ReferenceType Type { get; }

    /// <summary>What the player has of it.</summary>
    Data? Data { get; }

    /// <summary>Whether lists show it.</summary>
    bool Draw { get; }
}
