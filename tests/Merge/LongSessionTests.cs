using Merge.Tests.Economy;

namespace Merge.Tests;

/// <summary>Tests the game with its screen when it runs for a whole day, and after a month of playing.</summary>
public class LongSessionTests(ITestOutputHelper output)
{
    /// <summary>Factor on the speed of the clock while nobody plays.</summary>
    const float ClockSpeed = 200;

    /// <summary>
    /// Highest allowed growth, as a factor. Some growth is normal, since the board and the player's progress grow. Something left behind on
    /// each lap of a ship would exceed it by far.
    /// </summary>
    const double Growth = 1.5;

    static readonly Page[] pages = [Page.Shop, Page.SpeedBoost, Page.GemShop, Page.Quests, Page.Career, Page.Tournament, Page.Roulette, Page.Base];

    [Fact]
    public void ObjectsMemoryAndSavedFilesDoNotKeepGrowing()
    {
        using var player = new SimulatedPlayer(hasScreen: true);
        player.Visit(minutes: 12);
        Pass(hours: 2);
        player.Visit(minutes: 2);
        var (things, memory, saves) = Measure(player.Game);
        for (var visit = 0; visit < 4; visit++)
        {
            Pass(hours: 5.5);
            player.Visit(minutes: 2);
        }
        var end = Measure(player.Game);

        output.WriteLine($"objects {things} to {end.Things}, memory {memory} to {end.Memory}, saves {saves} to {end.Saves}, ship {player.Reached.Keys.Max()}");
        Assert.InRange(end.Things, 0, things * Growth);
        Assert.InRange(end.Memory, 0, memory * Growth);
        Assert.InRange(end.Saves, 0, saves * Growth);
        Assert.Empty(player.Game.Lines.Where(line => line.Level != LogLevel.Info).Select(line => line.Text).Distinct());
    }

    /// <summary>No page fails because the last ship has no next level.</summary>
    [Fact]
    public void TheGameContinuesAfterTheLastShip()
    {
        using var player = new SimulatedPlayer();
        player.Sail(days: 30);
        var last = player.Game.LastLevel;
        player.Game.Place(last, last);
        player.Game.Tutorial.Complete();
        player.Game.HasScreen = true;
        player.Game.Return(hours: 7);
        MergeGame.Enter();
        Pass(hours: 1);

        player.Visit(minutes: 2);
        Assert.Equal(2, player.Game.Cells.Count(level => level == last));
        Assert.Empty(player.Errors);
    }

    /// <summary>Lets the game run by itself for some hours, then opens each page once.</summary>
    static void Pass(double hours)
    {
        Clock.Scale = ClockSpeed;
        for (var end = Clock.Now.AddHours(hours); Clock.Now < end; Clock.SetNow(Clock.Now.AddSeconds(Clock.Delta - Clock.RealDelta))) Game.Frame(Clock.LongestFrame);
        Clock.Scale = 1;
        foreach (var page in pages)
        {
            MainPageScene.Open(page);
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
