namespace Vrex;

/// <summary>Does something when its object is used.</summary>
public interface IInteractiveReactor : ISubscriber
{
    int ID { get; set; }
    string Name { get; }

    void Use(int playerId);
}
