namespace Vrex;

/// <summary>
/// Point that sends vehicles down a road, in series of waves. The next series begins when the last vehicle of the former
/// one has left the road. A crash stops the road until it is reset.
/// </summary>
public abstract class WaveSpawn<TVehicle> : Spawn where TVehicle : Component
{
    /// <summary>Team of the point at which the player starts, and team of the points that send traffic.</summary>
    public const int PlayerTeam = 0, TrafficTeam = 1;

    /// <summary>
    /// <c>Across</c>: metres beyond the middle of the road from which the player has crossed it. <c>PoliteStart</c>: how
    /// quickly a polite driver then speeds up.
    /// </summary>
    const float Across = 3, PoliteStart = 3;

    /// <summary>Number of vehicles in a wave, and of waves in a series.</summary>
    public int count = 1, cycles = 1;

    /// <summary>Range in seconds from which the wait before a series is drawn.</summary>
    public Clamper startDelay = new(0, 0, 0);

    /// <summary>Range in seconds from which the wait after each vehicle is drawn.</summary>
    public Clamper spawnDelay = new(1.5f, 1.5f, 1.5f);

    /// <summary>Range in seconds from which the wait after each wave is drawn, if a series has several.</summary>
    public Clamper cycleDelay = new(3, 3, 3);

    /// <summary>Range in metres per second from which the speed of a series is drawn. All its vehicles share it.</summary>
    public Clamper speed = new(7, 10, 10);

    /// <summary>Models from which each vehicle gets a random one.</summary>
    public Template[] randomModels = [];

    /// <summary>Whether the vehicles can turn, and whether the first series begins with the scene.</summary>
    public bool canRotation, spawnOnStart;

    /// <summary>Warning signals beside the road.</summary>
    public SceneObject?[] signalGameObjects = [];

    /// <summary>Seconds by which a series seems to have begun earlier after a reset, so that the road isn't empty.</summary>
    public float headStart;

    /// <summary>Speed in metres per second of vehicles that stop until the player has crossed the road, and then drive on. At 0 the vehicles don't stop for the player.</summary>
    public float politeSpeed;

    protected readonly List<TVehicle> spawned = [];

    bool isBusy;

    /// <summary>All vehicles on the road, including wrecks.</summary>
    public IReadOnlyList<TVehicle> Spawned => spawned;

    /// <summary>Begins a series, unless one is running or the road is stopped.</summary>
    public void Spawn() => Begin(ahead: 0);

    /// <summary>Clears the road and begins a new series.</summary>
    public virtual void ResetSpawn()
    {
        StopRoutines();
        isBusy = false;
        ClearRoad();
        Begin(headStart);
    }

    /// <summary>The player's unit that is the last to cross the road; null if there is none.</summary>
    protected abstract Transform? LastPlayerUnit { get; }

    /// <summary>Puts one vehicle on the road.</summary>
    /// <param name="ahead">Seconds that the vehicle has already been driving; 0 without a head start.</param>
    protected abstract TVehicle Send(float ahead);

    /// <summary>Destroys a vehicle, or returns it to its pool.</summary>
    protected abstract void Release(TVehicle vehicle);

    /// <summary>Removes a vehicle that has reached the end of the road. After the last one a new series begins.</summary>
    protected void Arrive(TVehicle vehicle)
    {
        Remove(vehicle);
        if (spawned.Count == 0) Spawn();
    }

    /// <summary>Removes a vehicle from the road.</summary>
    protected void Remove(TVehicle vehicle)
    {
        spawned.Remove(vehicle);
        Release(vehicle);
    }

    /// <summary>Stops the road after a crash. Nothing more is sent until the road is reset.</summary>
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

    protected override void OnDisabled() => ClearRoad();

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
