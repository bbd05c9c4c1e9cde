using System.Diagnostics;

namespace Vrex;

/// <summary>Sends damage and respawns of the units on this computer to the other participants, and applies those that they send.</summary>
public class HitPointsContainer : StaticBehaviour, IHitPointsContainer
{
    readonly Dictionary<int, IHitPointsSystem> dictionary = [];

    public override StaticType StaticType => StaticType.HitPointsContainer;

    public void Register(IHitPointsSystem hpSystem) => dictionary[hpSystem.ViewID] = hpSystem;
    public void UnRegister(IHitPointsSystem hpSystem) => dictionary.Remove(hpSystem.ViewID);

    public void Damage(int viewId, float damage, int performerId, int colliderType) =>
        ActionServices.NetEventsDispatcher?.RaiseEvent(NetEvent.Damage, viewId, damage, performerId, colliderType);

    public void Respawn(int viewId, Vector3 position, Quaternion rotation) =>
        ActionServices.NetEventsDispatcher?.RaiseEvent(NetEvent.Respawn, viewId, position, rotation);

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message != Message.NetMessageReceive) return;
        var netEvent = parameters.Get<NetEvent>(0);
        if (Debugger.IsAttached && netEvent is NetEvent.Damage or NetEvent.PlayerDead or NetEvent.Respawn)
            Log.Info($"{netEvent} receive!{parameters.ToStringDebug()}", this);
        if (netEvent == NetEvent.Damage) Find(parameters.Int())?.DamageReceive(parameters.Get<int>(1), parameters.Get<int>(2), parameters.Get<float>(0));
        else if (netEvent == NetEvent.Respawn) Find(parameters.Int())?.RespawnReceive(parameters.Get<Vector3>(0), parameters.Get<Quaternion>(0));
    }

    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.NetEventsDispatcher, this);

    IHitPointsSystem? Find(int viewId)
    {
        var found = dictionary.GetValueOrDefault(viewId).AliveOrNull();
        if (found == null) Log.Error($"Hp system '{viewId}' is not found", this);
        return found;
    }
}

/// <summary>Registry of all units' hit points by network id. It exchanges damage and respawns with the other participants.</summary>
public interface IHitPointsContainer : IStatic
{
    /// <summary>Adds the hit points of a unit to the registry, by their network id.</summary>
    void Register(IHitPointsSystem hpSystem);
    void UnRegister(IHitPointsSystem hpSystem);

    /// <summary>Tells the other participants about damage to a unit.</summary>
    void Damage(int viewId, float damage, int performerId, int colliderType);

    /// <summary>Tells the other participants about the respawn of a unit.</summary>
    void Respawn(int viewId, Vector3 position, Quaternion rotation);
}
