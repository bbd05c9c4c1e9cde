using static Rescue.Tests.RescueGame;

namespace Rescue.Tests;

public class Benchmarks
{
    [Fact(Explicit = true)]
    public void AChainOfFiftyInTheThickestTraffic()
    {
        using var game = new RescueGame();
        GoTo(30, animals: 50);
        Begin();
        using var bench = new Bench();
        bench.Measure("rescue, 50 animals", () => Shepherd.Look(runsFrame: false), warmUp: 600);
        Assert.Equal(Page.GameMode, CurrentPage);
    }
}
