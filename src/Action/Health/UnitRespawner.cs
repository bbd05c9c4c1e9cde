namespace Vrex;

/// <summary>Resets a unit and switches it on when it receives <see cref="Message.Respawn"/>. The unit stays where it is.</summary>
public class UnitRespawner : SenderBehaviour, IRespawner
{
    /// <summary>Range in seconds from which the wait for the respawn is drawn. Whoever asks for the respawn has to wait.</summary>
    public Clamper RespawnTime { get; set; } = new(3, 3, 3);

    /// <summary>Has no effect, since this class leaves the unit where it is.</summary>
    public float obstructionRadius = 2;

    public int Team => Get<INetPlayer>()?.TeamID ?? Spawn.NoTeam;
    public float ObstructionSize => obstructionRadius;

    /// <summary>Has no effect, since this class leaves the unit where it is.</summary>
    public Vector3 InitialPosition { get; set; }

    /// <summary>Has no effect, since this class leaves the unit where it is.</summary>
    public Quaternion InitialRotation { get; set; } = Quaternion.Identity;

    /// <summary>Has no effect, since this class leaves the unit where it is.</summary>
    public string SpawnTag { get; set; } = "";

    /// <summary>Brings the unit back where it is. A derived class can choose another place.</summary>
    public virtual void PickSpawnPoint() => Respawn();

    /// <summary>Resets the unit, switches it on and announces <see cref="Message.Respawn"/>.</summary>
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

    /// <summary>Tag of the spawn points from which one is chosen.</summary>
    string SpawnTag { get; set; }
    Transform Transform { get; }

    /// <summary>Chooses a spawn point, and brings the unit back there.</summary>
    void PickSpawnPoint();
}
