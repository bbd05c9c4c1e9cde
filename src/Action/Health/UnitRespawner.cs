namespace Vrex;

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
