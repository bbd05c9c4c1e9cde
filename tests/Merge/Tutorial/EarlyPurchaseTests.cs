namespace Merge.Tests;

/// <summary>Tests the tutorial with players who buy ships at first instead of following the hand.</summary>
public class EarlyPurchaseTests
{
    const int Presses = 10, StepOfFirstEarning = 6, StepOfThirdSail = 15;

    [Fact]
    public void AfterEarlyPurchasesSpeechesAreTrueAndAShipAlwaysEarns()
    {
        for (var press = 0; press < Presses; press++) Play(purchases: 1 << press);
    }

    [Fact(Explicit = true)]
    public void TheTutorialContinuesAfterAnyOrderOfEarlyPurchases()
    {
        for (var purchases = 0; purchases < 1 << Presses; purchases++) Play(purchases);
    }

    /// <param name="purchases">Bit mask of the presses that buy a ship.</param>
    static void Play(int purchases)
    {
        using var game = new MergeGame(hasScreen: true);
        MergeGame.Enter(guided: true);
        game.Gold.Set(1e5);
        for (var press = 0; game.Tutorial.Step <= StepOfThirdSail; press++)
        {
            if (press < Presses && (purchases >> press & 1) == 1 && Testing.Play.CanTap(Find("Harbour/Buttons/Column/FastBuy"))) Tap("Harbour/Buttons/Column/FastBuy");
            else TutorialPlayer.DoAsShown();
            var board = $"step {game.Tutorial.Step}, purchases {purchases:b}: {string.Join(", ", game.Cells)}";
            Assert.True(press < 80, "Stuck in " + board);
            Assert.True(game.Tutorial.Step <= StepOfFirstEarning || game.Board.EarningInSecond > 0, "Nothing earns in " + board);
            Assert.True(!Shows("Tutorial/Speech") || IsTrue(game.Tutorial.CurrentStep!.Id, [.. game.Slots]), "A wrong speech in " + board);
        }
    }

    /// <summary>Whether the ships mentioned in a speech exist.</summary>
    static bool IsTrue(string speech, DataSlot[] cells)
    {
        DataSlot[] Ships(int level) => Array.FindAll(cells, cell => cell.DataUnit?.Reference?.Level == level);

        return speech switch
        {
            "tutorial.newShip" => Array.Exists(cells, cell => cell is { IsBusy: false, DataUnit.Reference.Level: >= 2 }),
            "tutorial.twin" => Ships(2).Length >= 2 && Ships(2).Any(ship => ship.IsBusy) && Ships(1).Any(ship => ship.IsBusy),
            _ => true,
        };
    }
}
