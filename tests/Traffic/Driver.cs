using static Traffic.Tests.TrafficGame;

namespace Traffic.Tests;

/// <summary>A player with one finger. The careful one looks some seconds ahead, and lets go when holding on would end in a crash.</summary>
public sealed class Driver(bool isCareful)
{
    /// <summary>Seconds from one planned decision to the next.</summary>
    const float Step = 0.2f;

    /// <summary>
    /// Number of decisions planned. Together they take eight seconds, the time to leave one crossing and pass the next: who
    /// plans less may find himself between both with no way out.
    /// </summary>
    const int StepsAhead = 50;

    /// <summary>Positions checked for each decision.</summary>
    const int Slices = 4;

    /// <summary>Metres that are kept clear of everything: the widest of these that can be had.</summary>
    static readonly float[] margins = [0.9f, 0.7f, 0.5f, 0.3f, 0.1f];

    /// <summary>Seconds that a signal is lit before its train.</summary>
    const float SignalTime = 2;

    /// <summary>Metres before and behind the middle of a lane within which its vehicles can touch the player's.</summary>
    const float LaneReach = 4;

    readonly Eyes eyes = new();
    readonly HashSet<(int, int, int)> hopeless = [];
    (float Z, (Vector3 Middle, Vector3 Reach, float Speed)[] Traffic)[] lanes = [];
    float margin;

    /// <summary>Knows only what the window has shown for a moment.</summary>
    public bool IsHuman { get; init; }

    /// <summary>From the menu to the end of the drive.</summary>
    /// <returns>Whether it was won.</returns>
    public bool Drive()
    {
        Play.Press(Display.Size / 2);
        while (CurrentPage == Page.GameMode)
        {
            var holds = !isCareful || MayHold();
            if (holds && !InputState.IsPressed) Play.Press(Display.Size / 2);
            else if (!holds && InputState.IsPressed) Play.Release();
            else Play.Frames(1);
            // Decides only as often as it plans. Between two decisions there may be no way out that begins just then.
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
