namespace Vrex;

/// <summary>Puts a unit back as it began, and switches it on, when it is told <see cref="Message.Respawn"/>.</summary>
public class UnitRespawner : SenderBehaviour, IRespawner
{
    public Clamper RespawnTime { get; set; } = new(3, 3, 3);
    public float obstructionRadius = 2;

    public int Team => Get<INetPlayer>()?.TeamID ?? Spawn.NoTeam;
    public float ObstructionSize => obstructionRadius;
    public Vector3 InitialPosition { get; set; }
    public Quaternion InitialRotation { get; set; } = Quaternion.Identity;
    public string SpawnTag { get; set; } = "";

    public virtual void PickSpawnPoint() => Respawn();

    public virtual void Respawn()
    {
        Log.Info($"{Object.Name} Respawn!", this);
        foreach (var part in Object.Components.OfType<IResettable>().ToArray()) part.Reset();
        Object.Active = true;
        Event(Message.Respawn, true);
    }

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.Respawn) Respawn();
    }

    protected override void OnFirstFrame() => AddSubscriber(Get<IHitPointsSystem>());
}

/// <summary>A part of a unit that begins anew when a <see cref="UnitRespawner"/> brings the unit back.</summary>
public interface IResettable
{
    void Reset();
}

/// <summary>Brings a unit back on request.</summary>
public interface IRespawner : ISender, ISubscriber
{
    int Team { get; }

    /// <summary>The radius that must be free where it comes back.</summary>
    float ObstructionSize { get; }
    Clamper RespawnTime { get; set; }
    Vector3 InitialPosition { get; set; }
    Quaternion InitialRotation { get; set; }
    string SpawnTag { get; set; }
    Transform Transform { get; }

    void PickSpawnPoint();
}
