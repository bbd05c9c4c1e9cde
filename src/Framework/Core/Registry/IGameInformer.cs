namespace Vrex;

/// <summary>Keeps queues of small news, each for the panel that shows them one at a time.</summary>
public interface IGameInformer : IStatic
{
    bool HasNext(string type);
    GameNotification? GetNext(string type);
    void Create(string type, int priority, params object?[] parameters);
    void ClearQueue();
}
