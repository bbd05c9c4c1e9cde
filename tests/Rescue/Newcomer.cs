using static Rescue.Tests.RescueGame;

namespace Rescue.Tests;

/// <summary>
/// Simulates a new player, who reacts late to what the screen shows, and judges only by the distance of a vehicle, not by its speed.
/// </summary>
/// <param name="seed">Seed of the errors in judging distances. Each seed is another person.</param>
sealed class Newcomer(int seed)
{
    /// <summary>Distance in metres from the front of a vehicle to the path below which the player lets no animal cross.</summary>
    const float NearDistance = 4.5f;

    /// <summary>Greatest error in judging a distance, as a share of it.</summary>
    const float Misjudgement = 0.25f;

    /// <summary>The player notices a vehicle if its middle is on the screen, or at most this many metres beyond the edge.</summary>
    const float EdgeTolerance = 0.5f;

    readonly Random luck = new(seed);

    /// <summary>Factor by which the player misjudges the distance of each vehicle.</summary>
    readonly Dictionary<UnitResque, float> guesses = [];

    /// <summary>What the player has seen, but not reacted to yet.</summary>
    readonly Queue<(double Time, bool IsFree)> pictures = [];

    /// <summary>Plays the current run to its end. Returns whether it was won.</summary>
    public bool Wins(double seconds = 400)
    {
        for (var end = Clock.Time + seconds; CurrentPage == Page.GameMode && Clock.Time < end; Play.Frames(1))
        {
            pictures.Enqueue((Clock.Time, SeesAFreeRoad()));
            if (pictures.Peek().Time <= Clock.Time - Eyes.ReactionTime) SimulatedPlayer.Hold(pictures.Dequeue().IsFree);
        }
        Play.Release();
        return CurrentPage == Page.Result;
    }

    bool SeesAFreeRoad() => !SimulatedPlayer.LanesAhead().Any(lane => lane.Spawned.Any(vehicle => Camera.Main!.HasInView(vehicle.Transform.Position, EdgeTolerance) && SeemsNear(vehicle)));

    /// <summary>Returns whether a vehicle seems too near to let an animal cross. One that stands is waiting for the animals, and never does.</summary>
    bool SeemsNear(UnitResque vehicle)
    {
        if (!guesses.TryGetValue(vehicle, out var guess)) guesses[vehicle] = guess = 1 + (luck.NextSingle() * 2 - 1) * Misjudgement;
        var (distance, reach) = SimulatedPlayer.DistanceToPath(vehicle);
        return vehicle.speed.max > 0 && distance > -reach && (distance - reach) * guess < NearDistance;
    }
}
