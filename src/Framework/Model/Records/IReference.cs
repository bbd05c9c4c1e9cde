namespace Vrex;

/// <summary>A record of the game's configuration.</summary>
public interface IReference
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

    Dictionary<string, object?> Serialize();
    void Deserealize(Dictionary<string, object?>? dictionary);
}
