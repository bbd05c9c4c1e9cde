using Merge.Tests.Economy;

namespace Merge.Tests;

/// <summary>The game with its screen, open for a whole day or after a month.</summary>
public class DayTests(ITestOutputHelper output)
{
    /// <summary>How much faster the clock goes while nobody plays.</summary>
    const float Haste = 200;

    /// <summary>The board and what the player knows grow too. Whatever is forgotten at each turn of a ship would be far more.</summary>
    const double Growth = 1.5;

    static readonly Page[] pages = [Page.Shop, Page.SpeedBoost, Page.GemShop, Page.Quests, Page.Career, Page.Tournament, Page.Roulette, Page.Base];

    [Fact]
    public void NothingPilesUp()
    {
        using var captain = new Captain(hasScreen: true);
        captain.Visit(minutes: 12);
        Pass(hours: 2);
        captain.Visit(minutes: 2);
        var (things, memory, saves) = Measure(captain.Game);
        for (var visit = 0; visit < 4; visit++)
        {
            Pass(hours: 5.5);
            captain.Visit(minutes: 2);
        }
        var end = Measure(captain.Game);

        output.WriteLine($"objects {things} to {end.Things}, memory {memory} to {end.Memory}, saves {saves} to {end.Saves}, ship {captain.Reached.Keys.Max()}");
        Assert.InRange(end.Things, 0, things * Growth);
        Assert.InRange(end.Memory, 0, memory * Growth);
        Assert.InRange(end.Saves, 0, saves * Growth);
        Assert.Empty(captain.Game.Lines.Where(line => line.Level != LogLevel.Info).Select(line => line.Text).Distinct());
    }

    /// <summary>The best ship of all has nothing above it, whatever page looks for that.</summary>
    [Fact]
    public void WhoHasSeenEverythingCanGoOn()
    {
        using var captain = new Captain();
        captain.Sail(days: 30);
        var last = captain.Game.LastLevel;
        captain.Game.Place(last, last);
        captain.Game.Tutorial.Complete();
        captain.Game.HasScreen = true;
        captain.Game.Return(hours: 7);
        MergeGame.Enter();
        Pass(hours: 1);

        captain.Visit(minutes: 2);
        Assert.Equal(2, captain.Game.Cells.Count(level => level == last));
        Assert.Empty(captain.Errors);
    }

    /// <summary>The game goes on by itself, and somebody looks at each page before coming back.</summary>
    static void Pass(double hours)
    {
        Clock.Scale = Haste;
        for (var end = Clock.Now.AddHours(hours); Clock.Now < end; Clock.SetNow(Clock.Now.AddSeconds(Clock.Delta - Clock.RealDelta))) Game.Frame(Clock.LongestFrame);
        Clock.Scale = 1;
        foreach (var page in pages)
        {
            Harbour.Open(page);
            MergeGame.Wait(1);
        }
    }

    static (int Things, long Memory, long Saves) Measure(MergeGame game)
    {
        game.Save();
        MergeGame.Wait(1);
        return (Scene.FindComponents<Component>().Count(), GC.GetTotalMemory(forceFullCollection: true), game.SizeOfSaves);
    }
}
