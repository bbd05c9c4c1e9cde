namespace Vrex;

/// <summary>
/// A point that sends vehicles down a road, in series of waves. When a series has ended and its last vehicle has left
/// the road, the next one begins; a crash stops the road until it is reset.
/// </summary>
public abstract class WaveSpawn<TVehicle> : Spawn where TVehicle : Component
{
    /// <summary>The team of the point at which the player starts, and that of the points which send traffic.</summary>
    public const int PlayerTeam = 0, TrafficTeam = 1;

    /// <summary>Metres beyond the middle of the road from which a player is across, and how briskly a polite driver sets off then.</summary>
    const float Across = 3, PoliteStart = 3;

    /// <summary>Vehicles in a wave, and waves in a series.</summary>
    public int count = 1, cycles = 1;

    /// <summary>Seconds before a series, after each vehicle, and after each wave of several.</summary>
    public Clamper startDelay = new(0, 0, 0), spawnDelay = new(1.5f, 1.5f, 1.5f), cycleDelay = new(3, 3, 3);

    /// <summary>Drawn anew for each series, and shared by all its vehicles.</summary>
    public Clamper speed = new(7, 10, 10);
    public Template[] randomModels = [];
    public bool canRotation, spawnOnStart;
    public SceneObject?[] signalGameObjects = [];

    /// <summary>After a reset the road looks as if its series had begun so many seconds earlier, and not deserted.</summary>
    public float headStart;

    /// <summary>Unless it is 0, the vehicles stand until the player is across, and then drive on at this speed.</summary>
    public float politeSpeed;

    protected readonly List<TVehicle> spawned = [];

    bool isBusy;

    /// <summary>What is on the road, wrecks too.</summary>
    public IReadOnlyList<TVehicle> Spawned => spawned;

    /// <summary>Begins a series, unless one runs or the road is stopped.</summary>
    public void Spawn() => Begin(ahead: 0);

    /// <summary>Clears the road and begins anew.</summary>
    public virtual void ResetSpawn()
    {
        StopRoutines();
        isBusy = false;
        ClearRoad();
        Begin(headStart);
    }

    /// <summary>Whoever of the player's comes last.</summary>
    protected abstract Transform? LastPlayerUnit { get; }

    /// <summary>Puts one vehicle on the road.</summary>
    /// <param name="ahead">Seconds that it has been under way already; 0 but for a head start.</param>
    protected abstract TVehicle Send(float ahead);

    /// <summary>Destroys a vehicle, or hands it back to its pool.</summary>
    protected abstract void Release(TVehicle vehicle);

    /// <summary>For a vehicle that has reached the end of the road.</summary>
    protected void Arrive(TVehicle vehicle)
    {
        Remove(vehicle);
        if (spawned.Count == 0) Spawn();
    }

    protected void Remove(TVehicle vehicle)
    {
        spawned.Remove(vehicle);
        Release(vehicle);
    }

    /// <summary>After a crash: every routine of this point ends, and nothing more is sent until it is reset.</summary>
    protected void StopRoad()
    {
        StopRoutines();
        isBusy = true;
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        if (spawnOnStart) Spawn();
    }

    protected override void OnFrame()
    {
        if (politeSpeed == 0) return;
        speed.max = LastPlayerUnit?.Position.Z > Transform.Position.Z + Across ? politeSpeed : 0;
        speed.Plus(Clock.Delta * PoliteStart);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        ClearRoad();
    }

    void Begin(float ahead)
    {
        if (isBusy) return;
        isBusy = true;
        speed.current = speed.RandomValue();
        StartRoutine(Series(ahead));
    }

    IEnumerator<Wait> Series(float ahead)
    {
        yield return Wait.NextFrame;
        if (Pause(startDelay) is { } first) yield return first;
        for (var wave = 0; wave < cycles; wave++)
        {
            for (var i = 0; i < count; i++)
            {
                spawned.Add(Send(ahead));
                if (Pause(spawnDelay) is { } afterVehicle) yield return afterVehicle;
            }
            if (cycles > 1 && Pause(cycleDelay) is { } afterWave) yield return afterWave;
        }
        isBusy = false;
        // The last vehicle may have left while the series still waited.
        if (spawned.Count == 0 && count > 0 && cycles > 0) Spawn();

        Wait? Pause(Clamper delay)
        {
            var seconds = delay.RandomValue() - ahead;
            ahead = Math.Max(-seconds, 0);
            return seconds > 0 ? Wait.Seconds(seconds) : null;
        }
    }

    void ClearRoad()
    {
        foreach (var vehicle in spawned)
            if (vehicle.IsAlive()) Release(vehicle);
        spawned.Clear();
    }
}
