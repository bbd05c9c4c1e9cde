namespace Vrex.YARROWGATE;

/// <summary>Sends vehicles along one lane of a road.</summary>
public class SpawnResque : WaveSpawn<UnitResque>
{
    /// <summary>Materials from which each vehicle gets a random one.</summary>
    public Material[] materials = [];

    /// <summary>The game controller. Null if there is none.</summary>
    public static GameControllerResque? GameControllerTraffic => GameControllerResque.Current;

    protected override Transform? LastPlayerUnit => GameControllerTraffic?.Units.LastOrDefault()?.Transform;

    /// <summary>Creates a vehicle or takes one from the pool. Vehicles in the pool keep their model, so each model has a pool of its own.</summary>
    /// <param name="ahead">Seconds for which the vehicle appears to have been driving already.</param>
    public UnitResque SpawnUnit(float ahead = 0)
    {
        var look = randomModels.Length > 0 ? randomModels[ExtensionMethods.GetRandom(randomModels.Length)] : null;
        var vehicle = Pool!.Get<UnitResque>(look?.Name ?? "", UnitResque.TemplatePath)!;
        if (vehicle.Model == null) vehicle.SetModel(look?.Create());
        if (materials.Length > 0) vehicle.Model?.GetBelow<MeshView>()?.Material = materials[ExtensionMethods.GetRandom(materials.Length)];
        vehicle.SetSpeed(speed);
        vehicle.OnEndMove += OnEndWay;
        // Uses the present position, as the road was moved after this object was created.
        vehicle.SetPosition(Transform.Position + Transform.Forward * ahead * speed.max);
        vehicle.Transform.Rotation = Transform.Rotation;
        vehicle.CanMove = true;
        foreach (var signal in signalGameObjects)
            if (!signal.IsAlive()) Log.Error("A signal object is missing", this);
        return vehicle;
    }

    /// <summary>
    /// Removes a vehicle at the end of the road, or stops the lane after two vehicles have collided. A vehicle that hits an
    /// animal drives on.
    /// </summary>
    /// <param name="result">Whether the vehicle has reached the end of the road. False after a collision.</param>
    public void OnEndWay(UnitResque vehicle, bool result)
    {
        if (result) Arrive(vehicle);
        else
        {
            vehicle.Crash();
            StopRoad();
        }
    }

    protected override UnitResque Send(float ahead) => SpawnUnit(ahead);

    protected override void Release(UnitResque vehicle)
    {
        vehicle.OnEndMove -= OnEndWay;
        if (vehicle.IsHit || Pool is not { } pool) vehicle.Object.Destroy();
        else pool.PutIntoPool(vehicle.Model?.Name ?? "", vehicle);
    }
}
