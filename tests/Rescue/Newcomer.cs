using static Rescue.Tests.RescueGame;

namespace Rescue.Tests;

/// <summary>
/// Somebody who plays for the first time. His finger answers to the picture as it was a moment ago, he allows for no delay
/// of his own, and judges distances roughly.
/// </summary>
sealed class Newcomer(int seed)
{
    /// <summary>What is nearer to the stripes than about a car's length seems too near to him, however fast it is.</summary>
    const float CarLength = 4.5f;

    /// <summary>The share by which he may be wrong; metres around a vehicle's middle that have to be in the picture.</summary>
    const float Misjudgement = 0.25f, Glimpse = 0.5f;

    readonly Random luck = new(seed);
    readonly Dictionary<UnitResque, float> guesses = [];
    readonly Queue<(double Time, bool IsFree)> pictures = [];

    /// <summary>Plays the run that has begun to its end.</summary>
    public bool Wins(double seconds = 400)
    {
        for (var end = Clock.Time + seconds; CurrentPage == Page.GameMode && Clock.Time < end; Play.Frames(1))
        {
            pictures.Enqueue((Clock.Time, SeesAFreeRoad()));
            if (pictures.Peek().Time <= Clock.Time - Eyes.ReactionTime) Shepherd.Hold(pictures.Dequeue().IsFree);
        }
        Play.Release();
        return CurrentPage == Page.Result;
    }

    bool SeesAFreeRoad() => !Shepherd.LanesAhead().Any(lane => lane.Spawned.Any(vehicle => Camera.Main!.HasInView(vehicle.Transform.Position, Glimpse) && SeemsNear(vehicle)));

    /// <summary>Whoever stands, waits for him.</summary>
    bool SeemsNear(UnitResque vehicle)
    {
        if (!guesses.TryGetValue(vehicle, out var guess)) guesses[vehicle] = guess = 1 + (luck.NextSingle() * 2 - 1) * Misjudgement;
        var (way, reach) = Shepherd.WayOf(vehicle);
        return vehicle.speed.max > 0 && way > -reach && (way - reach) * guess < CarLength;
    }
}
