namespace Vrex;

/// <summary>Sends messages to everyone who subscribed, in the order of subscription.</summary>
public interface ISender : IDescribed
{
    IReadOnlyList<ISubscriber> Subscribers { get; }

    void AddSubscriber(ISubscriber subscriber);
    void RemoveSubscriber(ISubscriber subscriber);
    void Event(Message message, params object?[] parameters);
}
