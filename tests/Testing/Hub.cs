using Vrex;

namespace Testing;

/// <summary>Replaces the UI hub in tests that run only the services. Passes each message on to all subscribers, and records it.</summary>
public sealed class Hub : StaticBehaviour
{
    public override StaticType StaticType => StaticType.UI;
    /// <summary>All messages received so far, oldest first.</summary>
    public List<(Message Message, object?[] Parameters)> Heard { get; } = [];

    public override void Reaction(Message message, object?[] parameters)
    {
        Heard.Add((message, parameters));
        Event(message, parameters);
    }
}
