using Vrex;

namespace Testing;

/// <summary>
/// Ends a game wherever the player earns or buys something, in every way in which a game can end, and starts it again: all
/// of it must be there, and none of it twice.
/// </summary>
public static class Endings
{
    /// <summary>Seconds in which a window closes, and what it still has to give arrives.</summary>
    const double Rest = 1.5;

    /// <summary>A trial that finds less has not reached what it is for.</summary>
    const int Fewest = 6;

    static readonly Dictionary<string, Action<RunningGame>> ways = new()
    {
        ["killed"] = game => game.Crash(),
        ["closed"] = game => game.Return(),
        ["left by Escape"] = game =>
        {
            Windows.Escape();
            Play.Wait(Rest);
            game.Crash();
        },
    };

    /// <param name="round">What the player does to earn something. After it he tries all buttons that he finds.</param>
    /// <param name="enter">What he does after each start, if there is a way to where he earns and buys.</param>
    public static void BearsEachEnding(this RunningGame game, Action round, Action? enter = null, int presses = 100)
    {
        List<string> kinds = [], faults = [];
        game.Save();
        var begin = Directory.GetFiles(game.Folder).ToDictionary(file => file, File.ReadAllText);
        foreach (var (way, end) in ways)
        {
            foreach (var (file, text) in begin) File.WriteAllText(file, text);
            game.Crash();
            var player = new CuriousPlayer(round, enter, presses);
            while (player.PlayToNewMoment() is { } moment)
            {
                kinds.Add(moment.Kind);
                end(game);
                faults.AddRange(moment.FaultsIn(Belongings.Now).Select(fault => $"{way} after {moment.Kind}: {fault}"));
            }
        }
        if (faults.Count > 0 || kinds.Count < Fewest) throw new InvalidOperationException($"Of {kinds.Count} moments:\n{string.Join('\n', faults)}");
    }
}

/// <summary>Presses each button that he finds a few times, and closes what he knows.</summary>
sealed class CuriousPlayer(Action round, Action? enter, int presses)
{
    const int MostPresses = 2;
    const double Pause = 0.5, AdvertTime = 8;

    readonly Dictionary<string, int> pressed = [];
    readonly HashSet<string> moments = [];
    HashSet<string> seen = [];
    bool hasPlayed;

    /// <summary>Plays until something is earned or bought in a way that has not come before.</summary>
    /// <returns>Nothing once he is tired.</returns>
    internal Moment? PlayToNewMoment()
    {
        var before = Belongings.Now;
        var hasChanged = false;
        foreach (var collection in ((ProfileBase)MonoBehaviourBase.Profile!).Collections.Append(MonoBehaviourBase.PendingRewards!)) collection.OnChangedCollection += () => hasChanged = true;
        Moment? reached = null;
        Play.FrameEnded += Look;
        try { Go(); }
        catch (Interruption) { }
        finally { Play.FrameEnded -= Look; }
        return reached;

        void Look()
        {
            if (!hasChanged) return;
            hasChanged = false;
            var now = Belongings.Now;
            var moment = new Moment(before, now, Windows.CurrentPage);
            before = now;
            if (!moment.Counts || !moments.Add(moment.Kind)) return;
            reached = moment;
            throw new Interruption();
        }
    }

    void Go()
    {
        enter?.Invoke();
        if (!hasPlayed) round();
        hasPlayed = true;
        for (; presses > 0; presses--)
        {
            Press();
            Play.Wait(Pause);
            if (Scene.FindComponent<HouseAd>() != null) Play.Wait(AdvertTime);
        }
    }

    /// <summary>What has just come is tried first, from the top window down, and a cross last.</summary>
    void Press()
    {
        var buttons = HastyPlayer.ButtonsInSight.DistinctBy(Name).ToDictionary(Name);
        var next = buttons.Keys.Reverse().Where(name => pressed.GetValueOrDefault(name) < MostPresses)
            .OrderBy(name => name.Contains("/Close ")).ThenBy(seen.Contains).ThenBy(name => pressed.GetValueOrDefault(name)).FirstOrDefault();
        seen = [.. buttons.Keys];
        if (next == null) Play.Strike(Key.Escape);
        else
        {
            pressed[next] = pressed.GetValueOrDefault(next) + 1;
            Play.Tap(Play.MiddleOf(buttons[next].Object));
        }
    }

    /// <summary>The tiles of a list share their path.</summary>
    static string Name(Button button) => $"{button.Object.Path} {Play.MiddleOf(button.Object):0}";

    sealed class Interruption : Exception;
}
