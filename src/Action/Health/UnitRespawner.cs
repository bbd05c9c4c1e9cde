namespace Vrex;

/// <summary>Resets a unit and switches it on when it receives <see cref="Message.Respawn"/>.</summary>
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

/// <summary>Component of a unit that is reset when a <see cref="UnitRespawner"/> brings the unit back.</summary>
public interface IResettable
{
    /// <summary>Puts the component back into its first state.</summary>
    void Reset();
}

/// <summary>Brings a unit back on request.</summary>
public interface IRespawner : ISender, ISubscriber
{
    int Team { get; }

    /// <summary>Radius in metres that must be free around the spawn point.</summary>
    float ObstructionSize { get; }

    /// <summary>Range in seconds from which the wait for the respawn is drawn.</summary>
    Clamper RespawnTime { get; set; }
    Vector3 InitialPosition { get; set; }
    Quaternion InitialRotation { get; set; }
    string SpawnTag { get; set; }
    Transform Transform { get; }

    /// <summary>Chooses a spawn point, and brings the unit back there.</summary>
    void PickSpawnPoint();
}
