namespace Vrex.TRAFFIC;

/// <summary>
/// Sends cars down a road, or trains down a track with signals that warn of them. The spawn of the player's team sends
/// nothing: it only holds the player's route.
/// </summary>
public class SpawnTraffic : WaveSpawn<VehicleTraffic>
{
    const string PoolKey = "vehicle_logic";

    /// <summary>Vehicles count as trains if their minimum speed is above this value, in metres per second.</summary>
    const float TrainSpeed = 25;

    /// <summary>Delay of a signal in seconds for each metre of its distance from the spawn, at the vehicles' highest speed.</summary>
    const float SignalDelay = 0.015f;

    /// <summary>Route of the spawn's vehicles.</summary>
    public Way Way { get; set; } = null!;

    /// <summary>Whether the vehicles stop dead when they crash.</summary>
    public bool kinematicOnCrash;

    public static GameControllerTraffic? GameControllerTraffic => GameControllerTraffic.Current;

    protected override Transform? LastPlayerUnit => GameControllerTraffic?.Vehicle?.Transform;

    /// <summary>Creates a single vehicle at the start of a route. It doesn't count as one of the spawn's series.</summary>
    public VehicleTraffic Spawn(Way way)
    {
        var vehicle = GetVehicle();
        vehicle.Init(isMe: false);
        vehicle.SetSpeed(speed);
        vehicle.KinematicOnCrash = kinematicOnCrash;
        vehicle.CanRotate = canRotation;
        vehicle.IsTrain = speed.min > TrainSpeed;
        if (randomModels.Length > 0) vehicle.SetModel(VehicleModel.Take(randomModels[ExtensionMethods.GetRandom(randomModels.Length)]));
        SetWay(vehicle, way);
        vehicle.OnEndMove += OnEndWay;
        StartSignals();
        return vehicle;
    }

    /// <summary>Takes a vehicle from the pool, or creates one.</summary>
    public static VehicleTraffic GetVehicle() => Pool!.Get<VehicleTraffic>(PoolKey, VehicleTraffic.TemplatePath)!;

    public void PutIntoPool(VehicleTraffic vehicle)
    {
        vehicle.OnEndMove -= OnEndWay;
        Pool?.PutIntoPool(PoolKey, vehicle);
    }

    public void SetWay(VehicleTraffic vehicle, Way way)
    {
        vehicle.SetWay(way, start: null);
        vehicle.Transform.Rotation = Transform.Rotation;
        vehicle.CanMove = true;
    }

    /// <summary>Called when a vehicle has reached the end of the road or crashed. A crash stops all traffic of this spawn.</summary>
    public void OnEndWay(VehicleTraffic vehicle, bool won)
    {
        if (won) Arrive(vehicle);
        else
        {
            vehicle.Crash();
            StopRoad();
            // Stops the vehicles behind the wreck, so that they don't drive into it.
            foreach (var follower in spawned.FindAll(other => other.IsBehind(vehicle))) follower.CanMove = false;
        }
    }

    /// <summary>Removes wrecks and the vehicles that wait behind them. The spawn sends no new vehicles until it is reset.</summary>
    public void DeleteCrashes()
    {
        foreach (var stuck in spawned.FindAll(vehicle => vehicle.IsAlive() && (vehicle.IsCrashed || !vehicle.CanMove))) Remove(stuck);
    }

    protected override VehicleTraffic Send(float ahead)
    {
        var vehicle = Spawn(Way);
        if (ahead > 0) vehicle.AdvanceBy(ahead * speed.current);
        return vehicle;
    }

    protected override void Release(VehicleTraffic vehicle) => PutIntoPool(vehicle);

    void StartSignals()
    {
        foreach (var signal in signalGameObjects)
            if (signal.IsAlive()) StartRoutine(Warn(signal));
            else Log.Error("SignalGameObject is null!!!", this);
    }

    IEnumerator<Wait> Warn(SceneObject signal)
    {
        yield return Wait.Seconds(Vector3.Distance(Position, signal.Transform.Position) * SignalDelay / (speed.current / speed.max));
        if (GameControllerTraffic?.Vehicle is { } player) signal.AliveOrNull()?.Get<SignalLogic>()?.Play(player.Transform);
    }
}
