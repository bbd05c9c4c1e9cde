namespace Vrex;

/// <summary>Receives messages.</summary>
public interface ISubscriber
{
    /// <summary>Names the receiver in log lines.</summary>
    string Description { get; set; }

    /// <param name="parameters">Never missing; a message without data carries an empty array.</param>
    void Reaction(Message message, object?[] parameters);
}
