using Vrex;

namespace Testing;

/// <summary>
/// Checks that nothing is lost or given twice if the game ends right after the player has earned or bought something. The
/// game is killed, closed, or left with Escape and then killed.
/// </summary>
public static class Endings
{
    /// <summary>Seconds until a closing window has disappeared and paid out its reward.</summary>
    const double Rest = 1.5;

    /// <summary>Smallest number of endings that must be tried. With fewer, the simulated player did not get far enough to test anything.</summary>
    const int Fewest = 6;

    /// <summary>The ways to end the game, by the name used in error messages.</summary>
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

    /// <summary>
    /// Plays once for each way to end the game, and ends and restarts it at each new kind of gain or purchase. Throws an exception
    /// if something is missing or doubled afterwards.
    /// </summary>
    /// <param name="round">Earns something, before the simulated player tries all buttons. Called again after a restart that interrupted it.</param>
    /// <param name="enter">Leads from the start of the game to where things are earned and bought. Called after each start. Null if nothing is needed.</param>
    /// <param name="presses">Number of buttons that the player presses for each way to end the game.</param>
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

/// <summary>Simulated player who presses each button twice at most, and prefers new ones.</summary>
sealed class CuriousPlayer(Action round, Action? enter, int presses)
{
    const int MostPresses = 2;
    const double Pause = 0.5, AdvertTime = 8;

    readonly Dictionary<string, int> pressed = [];
    readonly HashSet<string> moments = [];
    HashSet<string> seen = [];
    bool hasPlayed;

    /// <summary>Plays until something is earned or bought in a way that has not occurred before.</summary>
    /// <returns>That moment, or null if all presses are used up.</returns>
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

    /// <summary>Presses the most promising button: new ones first, close buttons last. Presses Escape if there is none left.</summary>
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

    /// <summary>Returns a name for a button: its path and its position, since the buttons in a list have the same path.</summary>
    static string Name(Button button) => $"{button.Object.Path} {Play.MiddleOf(button.Object):0}";

    /// <summary>Stops the play in the middle of a frame.</summary>
    sealed class Interruption : Exception;
}
