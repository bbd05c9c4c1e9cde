using static Cubes.Tests.CubesGame;

namespace Cubes.Tests;

public class Benchmarks
{
    [Fact(Explicit = true)]
    public void FourFullLayers()
    {
        using var game = new CubesGame();
        for (var layer = 0; layer < 4; layer++, Strike(Key.Right))
        {
            Choose(layer);
            for (var cell = 0; cell < 256; cell++) Field.CreateBlock(new(cell % 16 - 8, layer, cell / 16 - 8));
        }
        using var bench = new Bench(new(1280, 720));
        bench.Measure("cubes, 1024 of them");
        Assert.Equal(1024, Field.Cubes.Count);
    }
}
