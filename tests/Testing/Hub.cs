using Vrex;

namespace Testing;

/// <summary>Passes messages on between the services, as the screen does where there is one, and remembers them.</summary>
public sealed class Hub : StaticBehaviour
{
    public override StaticType StaticType => StaticType.UI;
    public List<(Message Message, object?[] Parameters)> Heard { get; } = [];

    public override void Reaction(Message message, object?[] parameters)
    {
        Heard.Add((message, parameters));
        Event(message, parameters);
    }
}
