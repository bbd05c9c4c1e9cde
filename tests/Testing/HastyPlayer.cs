using Vrex;

namespace Testing;

/// <summary>Simulated player who presses buttons hastily and without reading. Finds windows that open over each other and accidental purchases.</summary>
public static class HastyPlayer
{
    /// <summary>Between the two presses of a pair, there are always fewer frames than this.</summary>
    const int FramesBetween = 2;

    /// <summary>Seconds from one tap of a fast hand to the next.</summary>
    const double BetweenTaps = 0.15;

    /// <summary>Seconds until all windows have finished opening or closing after a press.</summary>
    const double Longest = 1.5;

    /// <summary>Keys that do the same as some button.</summary>
    static readonly Key[] keys = [Key.Escape, Key.Space];

    /// <summary>The buttons that would react to a click now.</summary>
    internal static List<Button> ButtonsInSight => Scene.FindComponents<Button>().FindAll(static button => button.Interactable && IsInSight(button.Object));

    /// <summary>
    /// Presses pairs of random buttons or keys at almost the same time. Throws an exception if the game logs an error, or shows
    /// a window that does not belong to the current page.
    /// </summary>
    /// <param name="isRunning">Whether a round is being played. It is an error if this happens on a page with a menu. Null if the game has no rounds.</param>
    /// <param name="pairs">Number of pairs to press.</param>
    /// <param name="seed">Seed for the random choice of buttons.</param>
    public static void PressInHaste(this RunningGame game, Func<bool>? isRunning = null, int pairs = 120, int seed = 1)
    {
        var random = new Random(seed);
        var pressed = new List<string>();
        for (var pair = 0; pair < pairs; pair++)
        {
            pressed.Add($"{Press(random)} + {Press(random)}, on {Windows.CurrentPage}");
            Play.Wait(random.NextDouble() * Longest);
            Scene.FindComponent<Ads>()?.End?.Invoke(random.Next(2) == 0);
            if (!FullScreenCover.IsShown) Play.Wait(Longest);
            if (FaultOf(game, isRunning) is { } fault) throw new InvalidOperationException($"{fault}\nafter\n{string.Join("\n", pressed.TakeLast(4))}");
        }
    }

    /// <summary>
    /// Taps the same spot repeatedly, together with the space bar, like a player who does not look. Throws an exception if that
    /// starts an ad, spends a resource or causes an error.
    /// </summary>
    /// <param name="spot">Where to tap: (0, 0) is the lower left corner of the window, (1, 1) the upper right one.</param>
    /// <param name="seconds">How long to tap.</param>
    public static void HammerAt(this RunningGame game, Vector2 spot, double seconds = 60)
    {
        var ads = Scene.FindComponent<Ads>() ?? Ads.TakeOver();
        var owned = Belongings.Now.Money;
        Play.MoveTo(spot * Display.Size);
        for (var end = Clock.RealTime + seconds; Clock.RealTime < end; Play.Wait(BetweenTaps))
        {
            var page = Windows.CurrentPage;
            Play.Strike(Key.MouseLeft, Key.Space);
            var owns = Belongings.Now.Money;
            var fault = ads.End != null ? "an advert has started" : owned.Keys.FirstOrDefault(kind => owns[kind] < owned[kind]) is { } kind ? $"{kind} was spent" : game.Errors.FirstOrDefault();
            if (fault != null) throw new InvalidOperationException($"Tapping at {spot} on {page}: {fault}");
            owned = owns;
        }
    }

    /// <summary>Presses a random button or, in half of all cases, a random key. Returns its path or name.</summary>
    static string Press(Random random)
    {
        var buttons = ButtonsInSight;
        var key = keys[random.Next(keys.Length)];
        var button = random.Next(2) == 0 ? null : buttons.ElementAtOrDefault(random.Next(buttons.Count));
        if (button == null) Play.Strike(key);
        else Play.Tap(Play.MiddleOf(button.Object));
        Play.Frames(random.Next(FramesBetween));
        return button?.Object.Path ?? key.ToString();
    }

    /// <summary>Returns whether the middle of an object is inside the window and not covered.</summary>
    static bool IsInSight(SceneObject thing) => new Rectangle(Vector2.Zero, Display.Size).Contains(Play.MiddleOf(thing)) && Play.CanTap(thing);

    /// <summary>Returns a sentence about what is wrong now, or null if nothing is.</summary>
    static string? FaultOf(RunningGame game, Func<bool>? isRunning)
    {
        var page = Windows.CurrentPage;
        if (game.Errors.FirstOrDefault() is { } error) return error;
        if (isRunning?.Invoke() == true && page is not (Page.GameMode or Page.Battle)) return $"The game runs on page {page}";
        return Scene.FindComponents<Window>().Find(window => IsLeftOver(window, page)) is { } stranger ? $"{stranger.Object.Path} lies over page {page}" : null;
    }

    /// <summary>
    /// Returns whether a window should have closed when the current page opened. Windows that ignore pages may stay, and so may
    /// notices, which let every click through.
    /// </summary>
    static bool IsLeftOver(Window window, Page page)
    {
        if (window.pages.Contains(page) || !window.Object.GetAllBelow<Widget>().Exists(widget => Play.CanTap(widget.Object))) return false;
        window.Reaction(Message.SetPage, [page]);
        return !window.Object.Active;
    }
}
