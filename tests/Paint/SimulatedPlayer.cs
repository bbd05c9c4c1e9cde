namespace Paint.Tests;

/// <summary>Simulated player who uses only the pointer and keys.</summary>
public static class SimulatedPlayer
{
    static readonly Key[] arrows = [Key.Up, Key.Right, Key.Down, Key.Left], letters = [Key.W, Key.D, Key.S, Key.A];
    static readonly Vector2[] swipes = [new(6, 50), new(50, -6), new(-6, -50), new(-50, 6)];

    public static void Swipe(string direction) => Play.Drag(Display.Size / 2, Display.Size / 2 + swipes[Solver.AllDirections.IndexOf(direction)], frames: 1);
    public static void Arrow(string direction) => Play.Strike(arrows[Solver.AllDirections.IndexOf(direction)]);
    public static void Letter(string direction) => Play.Strike(letters[Solver.AllDirections.IndexOf(direction)]);

    /// <summary>Waits until the ball has stopped.</summary>
    public static void Rest() => Play.Until(() => !PaintGame.Ball.IsRolling);

    /// <summary>Plays a level from the main page to its result. Returns the number of rolls.</summary>
    /// <param name="roll">Starts a roll in a direction, as <see cref="Swipe"/> or <see cref="Arrow"/> does.</param>
    public static int PlayLevel(Action<string> roll)
    {
        Tap("Main/Play/Button");
        var solution = new Solver(PaintGame.Field).Solve(PaintGame.Ball.CurrentCell!);
        foreach (var direction in solution)
        {
            roll(direction);
            Rest();
        }
        Play.Until(() => CurrentPage == Page.Result, seconds: 1.2);
        Play.Wait(0.5);
        return solution.Count;
    }

    /// <summary>Leaves the result for the main page. Waits for an advert to end and closes the offer to remove adverts, if they appear.</summary>
    public static void GoOn()
    {
        Tap("Result/Next/Button");
        Play.Until(() => !FullScreenCover.IsShown);
        Play.Wait(0.5);
        if (CurrentPage == Page.NoAds) Tap("NoAds/Panel/Close");
    }
}
