namespace Paint.Tests;

/// <summary>A player who has only pointer and keys.</summary>
public static class Painter
{
    static readonly Key[] arrows = [Key.Up, Key.Right, Key.Down, Key.Left], letters = [Key.W, Key.D, Key.S, Key.A];
    static readonly Vector2[] swipes = [new(6, 50), new(50, -6), new(-6, -50), new(-50, 6)];

    public static void Swipe(string way) => Play.Drag(Display.Size / 2, Display.Size / 2 + swipes[Solver.Ways.IndexOf(way)], frames: 1);
    public static void Arrow(string way) => Play.Strike(arrows[Solver.Ways.IndexOf(way)]);
    public static void Letter(string way) => Play.Strike(letters[Solver.Ways.IndexOf(way)]);

    public static void Rest() => Play.Until(() => !PaintGame.Ball.IsRolling);

    /// <summary>From the main screen to the result.</summary>
    /// <returns>The number of rolls.</returns>
    public static int PlayLevel(Action<string> roll)
    {
        Tap("Main/Play/Button");
        var solution = new Solver(PaintGame.Field).Solve(PaintGame.Ball.CurrentCell!);
        foreach (var way in solution)
        {
            roll(way);
            Rest();
        }
        Play.Until(() => CurrentPage == Page.Result, seconds: 1.2);
        Play.Wait(0.5);
        return solution.Count;
    }

    /// <summary>From the result to the main screen, past an advert and its offer if they come.</summary>
    public static void GoOn()
    {
        Tap("Result/Next/Button");
        Play.Until(() => !FullScreenCover.IsShown);
        Play.Wait(0.5);
        if (CurrentPage == Page.NoAds) Tap("NoAds/Panel/Close");
    }
}
