using Vrex;

namespace Testing;

/// <summary>Subscriber that records the messages it receives.</summary>
/// <param name="name">Name that is added to <paramref name="heard"/>.</param>
/// <param name="heard">List to which the name is added for each message, to check the order of several receivers. Or null.</param>
/// <param name="then">Called after each message, or null.</param>
public sealed class Receiver(string name = "", List<string>? heard = null, Action? then = null) : ISubscriber
{
    /// <summary>All messages received so far, oldest first.</summary>
    public List<(Message Message, object?[] Parameters)> Heard { get; } = [];
    public string Description { get; set; } = name;

    /// <summary>Returns the parameters of all received messages of one kind, oldest first.</summary>
    public List<object?[]> Of(Message message) => [.. Heard.Where(one => one.Message == message).Select(one => one.Parameters)];

    public void Reaction(Message message, object?[] parameters)
    {
        Heard.Add((message, parameters));
        heard?.Add(Description);
        then?.Invoke();
    }
}
