/*
 * Measures the frames while the ball rolls through level 40 without rest. The route is solved
 * beforehand to keep that work out, and the test runs only on request.
 */
using static Paint.Tests.PaintGame;

namespace Paint.Tests;

public class Benchmarks
{
    [Fact(Explicit = true)]
    public void TheLargestMazeWithoutAPause()
    {
        using var game = new PaintGame();
        GoTo(40);
        Tap("Main/Play/Button");
        Queue<string> rolls = new(new Solver(Field).Solve(Ball.CurrentCell!));
        using var bench = new Bench();
        bench.Measure("paint, level 40", () =>
        {
            if (!Ball.IsRolling) Ball.Move(rolls.Dequeue());
        }, warmUp: 300);
    }
}
