namespace Vrex;

/// <summary>Knows the props of the level by their ids.</summary>
public interface ICrashableContainer : IStatic
{
    void AddCrashableObject(ICrashable obj);
    void RemoveCrashableObject(ICrashable obj);
    bool DestroyRequest(int id);
    void DestroyReceive(int id);
}
