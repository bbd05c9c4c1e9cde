using static Traffic.Tests.TrafficGame;

namespace Traffic.Tests;

/// <summary>Simulated player who only holds and releases the pedal. A careful one plans ahead and releases it if holding on would end in a crash.</summary>
public sealed class SimulatedPlayer(bool isCareful)
{
    /// <summary>Time in seconds between two decisions.</summary>
    const float Step = 0.2f;

    /// <summary>
    /// Number of decisions planned ahead. Together they take ten seconds, enough to leave one crossing and pass the next.
    /// With fewer, the driver may get stuck between two crossings.
    /// </summary>
    const int StepsAhead = 50;

    /// <summary>Number of positions that are checked for each decision.</summary>
    const int Slices = 4;

    /// <summary>Safety distances in metres. The widest one with which a crash can be avoided is used.</summary>
    static readonly float[] margins = [0.9f, 0.7f, 0.5f, 0.3f, 0.1f];

    /// <summary>Time in seconds for which a signal is lit before its train arrives.</summary>
    const float SignalTime = 2;

    /// <summary>Distance in metres from the middle of a lane within which its vehicles can touch the player's.</summary>
    const float LaneReach = 4;

    readonly Eyes eyes = new();
    readonly HashSet<(int, int, int)> hopeless = [];
    (float Z, (Vector3 Middle, Vector3 Reach, float Speed)[] Traffic)[] lanes = [];
    float margin;

    /// <summary>Whether the driver considers only vehicles that have been on screen for a moment.</summary>
    public bool IsHuman { get; init; }

    /// <summary>Starts a drive from the menu and plays it to its end. Returns whether it was won.</summary>
    public bool Drive()
    {
        Play.Press(Display.Size / 2);
        while (CurrentPage == Page.GameMode)
        {
            var holds = !isCareful || MayHold();
            if (holds && !InputState.IsPressed) Play.Press(Display.Size / 2);
            else if (!holds && InputState.IsPressed) Play.Release();
            else Play.Frames(1);
            // Waits until the next planned decision. The plan may not work if it is changed earlier.
            for (var next = Clock.Time + Step - 1.5 * Clock.Delta; isCareful && Clock.Time < next; Play.Frames(1)) Watch();
        }
        Play.Release();
        Play.Wait(1);
        return CurrentPage == Page.Result;
    }

    static IEnumerable<VehicleTraffic> OnTheRoads => Level.Traffic.SelectMany(spawn => spawn.Spawned);

    static Vector3 SignOf(VehicleTraffic other)
    {
        var place = other.Transform.Position;
        var isSignalled = other.IsTrain && Math.Abs(place.X) < SignalTime * other.Speed.current;
        return isSignalled ? place with { X = 0 } : place;
    }

    void Watch()
    {
        foreach (var other in OnTheRoads) eyes.Follow(other, SignOf(other));
    }

    bool Knows(VehicleTraffic other) => !IsHuman || eyes.Know(other);

    bool MayHold()
    {
        lanes = [.. OnTheRoads.Where(Knows).Select(Foresee).GroupBy(other => other.Middle.Z, (z, traffic) => (z, traffic.ToArray()))];
        var (z, speed) = (Car.Transform.Position.Z, Car.Speed.current);
        foreach (var width in margins)
        {
            margin = width;
            hopeless.Clear();
            if (Survives(0, z, speed, holds: true)) return true;
            if (Survives(0, z, speed, holds: false)) return false;
        }
        return InputState.IsPressed;
    }

    static (Vector3 Middle, Vector3 Reach, float Speed) Foresee(VehicleTraffic other)
    {
        var (size, own) = (other.hull.Size, Car.hull.Size);
        var reach = new Vector3(size.Z + own.X, 0, size.X + own.Z) / 2;
        return (other.Transform.PointToWorld(other.hull.Centre), reach, other.Transform.Forward.X * other.Speed.current);
    }

    bool Survives(int step, float z, float speed, bool holds)
    {
        var change = holds ? Car.settings.ValueOf(SettingName.Accelerate) : -Car.settings.ValueOf(SettingName.Reduction);
        for (var slice = 1; slice <= Slices; slice++)
        {
            speed = Math.Clamp(speed + change * Step / Slices, Car.Speed.min, Car.Speed.max);
            z += speed * Step / Slices;
            if (IsHit(z, (step + (float)slice / Slices) * Step)) return false;
        }
        if (++step == StepsAhead) return true;
        return hopeless.Add((step, (int)(z * 8), (int)(speed * 3))) && (Survives(step, z, speed, holds: true) || Survives(step, z, speed, holds: false));
    }

    bool IsHit(float z, float time)
    {
        foreach (var lane in lanes)
            if (Math.Abs(lane.Z - z) < LaneReach)
                foreach (var (middle, reach, speed) in lane.Traffic)
                    if (Math.Abs(middle.Z - z) < reach.Z + margin && Math.Abs(middle.X + speed * time) < reach.X + margin) return true;
        return false;
    }
}
