namespace Vrex;

/// <summary>Keeps the hit points of all units by view id, and relays damage and returns between the participants.</summary>
public interface IHitPointsContainer : IStatic
{
    void Register(IHitPointsSystem hpSystem);
    void UnRegister(IHitPointsSystem hpSystem);
    void Damage(int viewId, float damage, int performerId, int colliderType);
    void Respawn(int viewId, Vector3 position, Quaternion rotation);
}
