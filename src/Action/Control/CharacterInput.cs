namespace Vrex;

/// <summary>Receives messages and ignores them, for a unit that needs a receiver but isn't controlled.</summary>
public class CharacterInput : Component, ISubscriber
{
    public string Description { get => Object.Name; set => Object.Name = value; }

    public void Reaction(Message message, object?[] parameters) { }
}
