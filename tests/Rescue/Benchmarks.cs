/*
 * Measures frame times in level 30 with 50 animals, steered by SimulatedPlayer.Decide. It runs
 * only on explicit request, and the level must still be open afterwards, or the figures would
 * include another page.
 */
using static Rescue.Tests.RescueGame;

namespace Rescue.Tests;

public class Benchmarks
{
    [Fact(Explicit = true)]
    public void FrameTimeWithFiftyAnimalsInTheLastLevel()
    {
        using var game = new RescueGame();
        GoTo(30, animals: 50);
        Begin();
        using var bench = new Bench();
        bench.Measure("rescue, 50 animals", SimulatedPlayer.Decide, warmUp: 600);
        Assert.Equal(Page.GameMode, CurrentPage);
    }
}
