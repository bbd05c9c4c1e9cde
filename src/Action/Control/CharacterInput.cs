namespace Vrex;

/// <summary>Takes messages and does nothing with them, for a unit that must have a receiver but no steering.</summary>
public class CharacterInput : Component, ISubscriber
{
    public string Description { get => Object.Name; set => Object.Name = value; }

    public void Reaction(Message message, object?[] parameters) { }
}
