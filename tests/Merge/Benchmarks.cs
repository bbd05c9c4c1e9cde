namespace Merge.Tests;

public class Benchmarks
{
    const int Lanes = 10;

    /// <summary>The main page at the last rank, with a ship on every berth.</summary>
    [Fact(Explicit = true)]
    public void AFullBoardWithTenShipsAtSea()
    {
        using var game = new MergeGame();
        game.Tutorial.Complete();
        game.Resource("experience").Increment(MonoBehaviourBase.RankSystem!.GetRank(59)!.Cost);
        game.Board.IncrementSpawns(Lanes - game.Board.Spawns);
        game.Place([.. game.Slots.Select((_, index) => index + 10L)]);
        foreach (var slot in game.Slots.Take(Lanes)) slot.SetState(UnitState.Busy);
        game.HasScreen = true;
        game.Return();
        MergeGame.Enter();
        Assert.Equal(Lanes, Scene.FindComponents<ItemUnitSpawnMergeGames>().Count());

        using var bench = new Bench();
        bench.Measure($"Harbour, {game.Slots.Count()} berths, ten at sea", warmUp: 900, play: CloseWindows);
    }

    static void CloseWindows()
    {
        if (CurrentPage != Page.Base) Tell(Message.RequestPage, Page.Base);
    }
}
