using Vrex;

namespace Testing;

/// <summary>Presses two buttons at once, again and again, and bears with whatever opens.</summary>
public static class HastyPlayer
{
    const int FramesBetween = 2;

    /// <summary>Seconds from one tap of a fast hand to the next.</summary>
    const double BetweenTaps = 0.15;

    /// <summary>Seconds after which the windows stand still again, whatever was pressed.</summary>
    const double Longest = 1.5;

    static readonly Key[] keys = [Key.Escape, Key.Space];

    /// <summary>Pages of banners, which show news of a run for a moment and leave by themselves.</summary>
    static readonly Page[] news = [Page.ComboInfo, Page.NewThing, Page.NewTop];

    /// <summary>Those that would take a click now.</summary>
    internal static List<Button> ButtonsInSight => Scene.FindComponents<Button>().FindAll(static button => button.Interactable && IsInSight(button.Object));

    /// <summary>Fails as soon as the game logs an error, or shows a window that does not belong to its page.</summary>
    /// <param name="isRunning">Whether the game goes on by itself, as only on a page of play it may.</param>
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
    /// Taps one spot again and again, with the space bar as well, as a player does who does not look. Fails if that starts an
    /// advert or spends anything.
    /// </summary>
    /// <param name="spot">Where to tap, as a share of the window from its lower left corner.</param>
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

    /// <summary>Any button that would take a click now or, as often as not, a key that does the same as one of them.</summary>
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

    static bool IsInSight(SceneObject thing) => new Rectangle(Vector2.Zero, Display.Size).Contains(Play.MiddleOf(thing)) && Play.CanTap(thing);

    static string? FaultOf(RunningGame game, Func<bool>? isRunning)
    {
        var page = Windows.CurrentPage;
        if (game.Errors.FirstOrDefault() is { } error) return error;
        if (isRunning?.Invoke() == true && page is not (Page.GameMode or Page.Battle)) return $"The game runs on page {page}";
        return Scene.FindComponents<Window>().Find(window => IsLeftOver(window, page)) is { } stranger ? $"{stranger.Object.Path} lies over page {page}" : null;
    }

    /// <summary>Not each window follows the pages: one that does would go if it heard of this one. An announcement and a banner pass over all of them.</summary>
    static bool IsLeftOver(Window window, Page page)
    {
        if (window is WindowAnnoncement || window.pages.Exists(own => own == page || news.Contains(own))) return false;
        window.Reaction(Message.SetPage, [page]);
        return !window.Object.Active;
    }
}
