namespace Vrex.TRAFFIC;

/// <summary>Sends cars down a road, or trains down their rails with a signal ahead of each. The player's point only holds the player's way.</summary>
public class SpawnTraffic : WaveSpawn<VehicleTraffic>
{
    const string PoolKey = "vehicle_logic";

    /// <summary>What is always faster than this is a train.</summary>
    const float TrainSpeed = 25;

    /// <summary>Seconds that a signal waits for each metre from here, at the highest speed.</summary>
    const float SignalDelay = 0.015f;

    public Way Way { get; set; } = null!;
    public bool kinematicOnCrash;

    public static GameControllerTraffic? GameControllerTraffic => GameControllerTraffic.Current;

    protected override Transform? LastPlayerUnit => GameControllerTraffic?.Vehicle?.Transform;

    /// <summary>Puts one vehicle at the start of that way. It belongs to no series.</summary>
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

    public void OnEndWay(VehicleTraffic vehicle, bool won)
    {
        if (won) Arrive(vehicle);
        else
        {
            vehicle.Crash();
            StopRoad();
            // Or they would drive into the wreck and stand inside it.
            foreach (var follower in spawned.FindAll(other => other.IsBehind(vehicle))) follower.CanMove = false;
        }
    }

    /// <summary>Takes away the wrecks and what waits behind them. The road stays stopped.</summary>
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
