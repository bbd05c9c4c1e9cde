namespace Vrex;

/// <summary>Knows what can be used, and which of it is nearest to the player.</summary>
public interface IInteractiveContainer : IStatic
{
    void UsedReactor(int id, int playerId);
    void AddReactor(IInteractiveReactor reactor);
    void RemoveReactor(IInteractiveReactor reactor);
    void AddInteractive(IInteractiveBehaviour interactive);
    void RemoveInteractive(IInteractiveBehaviour interactive);
}
