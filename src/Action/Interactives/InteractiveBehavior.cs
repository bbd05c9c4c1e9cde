namespace Vrex;

/// <summary>Lets a player who is near use its object. The reactors on the same object decide what happens.</summary>
public class InteractiveBehavior : SenderBehaviour, IInteractiveBehaviour
{
    /// <summary>Whether the player can use the object from the start. Later changes must go through <see cref="Interactable"/>.</summary>
    public bool interactable = true;

    bool wasSet;

    public string Name => Object.Name;

    /// <summary>Whether the player can use the object now.</summary>
    public bool Interactable
    {
        get => interactable;
        set
        {
            // Whoever switches it on twice must not have to switch it off twice.
            if (wasSet && interactable) Container?.RemoveInteractive(this);
            interactable = value;
            wasSet = true;
            if (value) Container?.AddInteractive(this);
        }
    }

    static IInteractiveContainer? Container => ActionServices.InteractiveContainer;

    public void Use(int playerId) => Event(Message.Use, playerId);
    public void SetHighlighted(bool value) => Get<IHighlightableObject>()?.SetHighlighted(value);

    protected override void OnFirstFrame()
    {
        if (!wasSet) Interactable = interactable;
    }

    protected override void OnDestroyed() => Interactable = false;
}

/// <summary>Object that the player can use from nearby.</summary>
public interface IInteractiveBehaviour : ISender
{
    string Name { get; }
    Transform Transform { get; }
    bool Interactable { get; set; }

    void Use(int playerId);
    void SetHighlighted(bool value);
}

/// <summary>Highlights its object while the player would use it.</summary>
public interface IHighlightableObject
{
    void SetHighlighted(bool value);
}
