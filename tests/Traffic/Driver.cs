using static Traffic.Tests.TrafficGame;

namespace Traffic.Tests;

/// <summary>A player with one finger. The careful one looks some seconds ahead, and lets go when holding on would end in a crash.</summary>
public sealed class Driver(bool isCareful)
{
    /// <summary>Seconds from one planned decision to the next.</summary>
    const float Step = 0.2f;
    const int StepsAhead = 28, Slices = 4;

    /// <summary>Metres that are kept clear of everything: the widest of these that can be had.</summary>
    static readonly float[] margins = [0.9f, 0.7f, 0.5f, 0.3f, 0.1f];

    /// <summary>Seconds that a signal is lit before its train.</summary>
    const float SignalTime = 2;

    readonly Eyes eyes = new();
    readonly List<(Vector3 Middle, Vector3 Reach, float Speed)> traffic = [];
    readonly HashSet<(int, int, int)> hopeless = [];
    float margin;

    /// <summary>Knows only what the window has shown for a moment, and moves the finger no more often than it plans.</summary>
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
            for (var next = Clock.Time + Step - 1.5 * Clock.Delta; IsHuman && Clock.Time < next; Play.Frames(1)) Watch();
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
        traffic.Clear();
        foreach (var other in OnTheRoads.Where(Knows))
        {
            var (size, own) = (other.hull.Size, Car.hull.Size);
            var reach = new Vector3(size.Z + own.X, 0, size.X + own.Z) / 2;
            traffic.Add((other.Transform.PointToWorld(other.hull.Centre), reach, other.Transform.Forward.X * other.Speed.current));
        }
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
        return hopeless.Add((step, (int)(z * 3), (int)speed)) && (Survives(step, z, speed, holds: true) || Survives(step, z, speed, holds: false));
    }

    bool IsHit(float z, float time)
    {
        foreach (var (middle, reach, speed) in traffic)
            if (Math.Abs(middle.Z - z) < reach.Z + margin && Math.Abs(middle.X + speed * time) < reach.X + margin) return true;
        return false;
    }
}
