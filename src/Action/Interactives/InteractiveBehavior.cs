namespace Vrex;

/// <summary>A thing that the player can use from near by.</summary>
public interface IInteractiveBehaviour : ISender
{
    string Name { get; }
    Transform Transform { get; }
    bool Interactable { get; set; }

    void Use(int playerId);
    void SetHighlighted(bool value);
}

/// <summary>Shows that its object is the one that would be used.</summary>
public interface IHighlightableObject
{
    void SetHighlighted(bool value);
}
