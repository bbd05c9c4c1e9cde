namespace Farm.Tests;

public class Benchmarks : GardenTest
{
    [Fact(Explicit = true)]
    public void FrameTimeWithNineFullPlotsInTheSun()
    {
        FillGarden();
        game.Weather("sun").Activate();
        Play.Wait(8);
        using var bench = new Bench(new(1920, 1080));
        bench.Measure("farm under the sun");
    }
}
