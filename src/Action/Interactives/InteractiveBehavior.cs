namespace Vrex;

/// <summary>Offers its object to the player who stands near. What the use does is up to the reactors beside it.</summary>
public class InteractiveBehavior : SenderBehaviour, IInteractiveBehaviour
{
    public bool interactable = true;

    bool wasSet;

    public string Name => Object.Name;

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
