using static Rescue.Tests.RescueGame;

namespace Rescue.Tests;

/// <summary>Simulates an experienced player, who holds the pointer only while the next animal can cross the road with time to spare.</summary>
static class SimulatedPlayer
{
    /// <summary>Speed of an animal in metres per second.</summary>
    const float AnimalSpeed = 10;

    /// <summary>Half the length of an animal and half the width of a vehicle together, in metres.</summary>
    const float LaneReach = 1.3f;

    /// <summary>Half the width of an animal in metres.</summary>
    const float AnimalHalfWidth = 0.4f;

    /// <summary>Seconds before and after each vehicle in which the player lets no animal cross.</summary>
    const float SafetyTime = 0.2f;

    /// <summary>Seconds between two decisions of a human player.</summary>
    const float DecisionTime = 0.2f;

    /// <summary>A point of the window where no widget takes the press.</summary>
    static readonly Vector2 pressPoint = new(300, 1100);

    /// <summary>Plays the current run to its end, with the whole road in view. Returns whether it was won.</summary>
    public static bool Wins(double seconds = 400)
    {
        for (var end = Clock.Time + seconds; CurrentPage == Page.GameMode && Clock.Time < end; Play.Frames(1)) Decide();
        Play.Release();
        return CurrentPage == Page.Result;
    }

    /// <summary>
    /// Plays the current run to its end like a person, who knows only vehicles that have been on the screen for a moment, and
    /// needs time for each decision. Returns whether the run was won.
    /// </summary>
    public static bool WinsBySight(double seconds = 400)
    {
        var eyes = new Eyes();
        Watch(2 * Eyes.ReactionTime);
        for (var end = Clock.Time + seconds; CurrentPage == Page.GameMode && Clock.Time < end; Watch(DecisionTime)) Hold(IsRoadClear(eyes.Know, DecisionTime));
        Play.Release();
        return CurrentPage == Page.Result;

        void Watch(float time)
        {
            for (var until = Clock.Time + time - Clock.Delta / 2; Clock.Time < until; Play.Frames(1))
                foreach (var vehicle in Level.spawns.SelectMany(lane => lane.Spawned)) eyes.Follow(vehicle, vehicle.Transform.Position);
        }
    }

    /// <summary>Presses or releases the pointer, depending on the traffic of the whole road. Runs no frame.</summary>
    public static void Decide() => Hold(IsRoadClear(knows: static _ => true, heldFor: 0));

    /// <summary>Holds or releases the pointer. Runs no frame.</summary>
    public static void Hold(bool holds)
    {
        if (holds && !InputState.IsPressed)
        {
            InputState.Move(pressPoint);
            InputState.Press();
        }
        if (!holds && InputState.IsPressed) InputState.Release();
    }

    /// <summary>Returns the lanes of the road that the rear of the chain has to cross next.</summary>
    public static IEnumerable<SpawnResque> LanesAhead() => Level.spawns.Where(lane => lane.Transform.Position.Z - RoadStart is > 0 and < 8);

    /// <summary>Returns how far a vehicle is from the path of the animals.</summary>
    /// <returns>
    /// <c>Distance</c>: metres from the middle of the vehicle to the path; negative once it has passed. <c>Reach</c>: distance
    /// below which the vehicle touches an animal on the path.
    /// </returns>
    public static (float Distance, float Reach) DistanceToPath(UnitResque vehicle) =>
        (-vehicle.Transform.Position.X * vehicle.Transform.Forward.X, vehicle.Model!.Get<Collider>()!.Size.Z / 2 + AnimalHalfWidth);

    /// <summary>Position along the path of the last point before the next road.</summary>
    static float RoadStart => Level.GetLastBlock(Math.Min(Chain[^1].CurrentStage, GameControllerResque.FarmStage - 1))!.Position.Z;

    /// <summary>Returns whether an animal can cross the next road safely.</summary>
    /// <param name="knows">Whether the player takes a vehicle into account.</param>
    /// <param name="heldFor">Seconds from now within which the animal may start.</param>
    static bool IsRoadClear(Func<UnitResque, bool> knows, float heldFor)
    {
        if (Chain[^1].CurrentStage >= GameControllerResque.FarmStage) return false;
        var start = RoadStart;
        foreach (var lane in LanesAhead())
        {
            var ahead = lane.Transform.Position.Z - start;
            for (var i = 0; i < lane.Spawned.Count; i++)
                if (knows(lane.Spawned[i]) && IsOnPath(lane.Spawned[i], (ahead - LaneReach) / AnimalSpeed - SafetyTime, (ahead + LaneReach) / AnimalSpeed + SafetyTime + heldFor)) return false;
        }
        return true;
    }

    /// <summary>Returns whether a vehicle is on the path of the animals at any time in a period, given in seconds from now.</summary>
    static bool IsOnPath(UnitResque vehicle, float from, float to)
    {
        var (distance, reach) = DistanceToPath(vehicle);
        return (distance - reach) / vehicle.speed.max < to && (distance + reach) / vehicle.speed.max > from;
    }
}
