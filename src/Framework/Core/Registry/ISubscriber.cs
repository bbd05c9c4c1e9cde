namespace Vrex;

/// <summary>Receives messages.</summary>
public interface ISubscriber : IDescribed
{
    /// <param name="parameters">Never missing; a message without data carries an empty array.</param>
    void Reaction(Message message, object?[] parameters);
}
