using Vrex;

namespace Testing;

/// <summary>Writes down what it hears, and does what a test wants of it then.</summary>
public sealed class Receiver(string name = "", List<string>? heard = null, Action? then = null) : ISubscriber
{
    public List<(Message Message, object?[] Parameters)> Heard { get; } = [];
    public string Description { get; set; } = name;

    /// <summary>The parameters of each such message.</summary>
    public List<object?[]> Of(Message message) => [.. Heard.Where(one => one.Message == message).Select(one => one.Parameters)];

    public void Reaction(Message message, object?[] parameters)
    {
        Heard.Add((message, parameters));
        heard?.Add(Description);
        then?.Invoke();
    }
}
