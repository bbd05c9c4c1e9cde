using static Traffic.Tests.TrafficGame;

namespace Traffic.Tests;

public class Benchmarks
{
    [Fact(Explicit = true)]
    public void TheLastLevelFullOfTraffic()
    {
        using var game = new TrafficGame();
        GoToLevel(29);
        using var bench = new Bench();
        bench.Measure("traffic, level 30", warmUp: 1500);
    }
}
