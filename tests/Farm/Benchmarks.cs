namespace Farm.Tests;

public class Benchmarks : GardenTest
{
    [Fact(Explicit = true)]
    public void FrameTimeWithNineFullPlotsInTheSun()
    {
        FillGarden();
        using var bench = new Bench(new(1920, 1080));
        bench.Show();
        game.Weather("sun").Activate();
        bench.Measure("farm under the sun", warmUp: 480);
    }
}
