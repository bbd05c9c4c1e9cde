using static Rescue.Tests.RescueGame;

namespace Rescue.Tests;

/// <summary>A player who looks along the road, and holds the pointer only while the next animal would get across with time to spare.</summary>
static class Shepherd
{
    /// <summary>Of an animal; and the half widths of an animal and a vehicle together.</summary>
    const float Pace = 10, Width = 1.3f, Girth = 0.4f;

    /// <summary>Seconds before and after every vehicle that it leaves unused.</summary>
    const float Spare = 0.2f;

    /// <summary>Seconds between two moves of a person's finger.</summary>
    const float FingerTime = 0.2f;

    static readonly Vector2 Meadow = new(300, 1100);

    /// <summary>Plays the run that has begun to its end.</summary>
    public static bool Wins(double seconds = 400)
    {
        for (var end = Clock.Time + seconds; CurrentPage == Page.GameMode && Clock.Time < end;) Look();
        Play.Release();
        return CurrentPage == Page.Result;
    }

    /// <summary>The same for a person, who knows only what the window has shown for a moment, and whose finger is slow.</summary>
    public static bool WinsBySight(double seconds = 400)
    {
        var eyes = new Eyes();
        Watch(2 * Eyes.ReactionTime);
        for (var end = Clock.Time + seconds; CurrentPage == Page.GameMode && Clock.Time < end; Watch(FingerTime)) Hold(IsClear(eyes.Know, FingerTime));
        Play.Release();
        return CurrentPage == Page.Result;

        void Watch(float time)
        {
            for (var until = Clock.Time + time - Clock.Delta / 2; Clock.Time < until; Play.Frames(1))
                foreach (var vehicle in Level.spawns.SelectMany(lane => lane.Spawned)) eyes.Follow(vehicle, vehicle.Transform.Position);
        }
    }

    /// <summary>One frame.</summary>
    public static void Look(bool runsFrame = true)
    {
        Hold(IsClear(knows: static _ => true, heldFor: 0));
        if (runsFrame) Play.Frames(1);
    }

    public static void Hold(bool holds)
    {
        if (holds && !InputState.IsPressed)
        {
            InputState.Move(Meadow);
            InputState.Press();
        }
        if (!holds && InputState.IsPressed) InputState.Release();
    }

    /// <summary>The lanes of the road that the rear has yet to cross.</summary>
    public static IEnumerable<SpawnResque> LanesAhead() => Level.spawns.Where(lane => lane.Transform.Position.Z - Kerb is > 0 and < 8);

    /// <summary>Metres that its middle has to go to the path, and those from its middle within which it touches an animal there.</summary>
    public static (float Way, float Reach) WayOf(UnitResque vehicle) =>
        (-vehicle.Transform.Position.X * vehicle.Transform.Forward.X, vehicle.Model!.Get<Collider>()!.Size.Z / 2 + Girth);

    static float Kerb => Level.GetLastBlock(Math.Min(Chain[^1].CurrentStage, GameControllerResque.FarmStage - 1))!.Position.Z;

    /// <param name="heldFor">Seconds from now in which an animal may set off.</param>
    static bool IsClear(Func<UnitResque, bool> knows, float heldFor)
    {
        if (Chain[^1].CurrentStage >= GameControllerResque.FarmStage) return false;
        var kerb = Kerb;
        foreach (var lane in LanesAhead())
        {
            var ahead = lane.Transform.Position.Z - kerb;
            for (var i = 0; i < lane.Spawned.Count; i++)
                if (knows(lane.Spawned[i]) && Meets(lane.Spawned[i], (ahead - Width) / Pace - Spare, (ahead + Width) / Pace + Spare + heldFor)) return false;
        }
        return true;
    }

    /// <summary>Whether it is on the path at some time between these two.</summary>
    static bool Meets(UnitResque vehicle, float from, float to)
    {
        var (way, reach) = WayOf(vehicle);
        return (way - reach) / vehicle.speed.max < to && (way + reach) / vehicle.speed.max > from;
    }
}
