namespace Merge.Tests.Returning;

/// <summary>What a player finds who comes back after a while.</summary>
public sealed class OfflineEarningTests : IDisposable
{
    const string Panel = "UI/Windows/OfflineEarning/Panel";

    readonly MergeGame game = new(hasScreen: true);

    public OfflineEarningTests()
    {
        MergeGame.Enter();
        game.Place(4, 4);
        game.Cell(0).SetState(UnitState.Busy);
    }

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("Collect", 1)]
    [InlineData("Ad", 2)]
    [InlineData("Gems", 3)]
    [InlineData("Vip/Open", 1)]
    public void TheGoldIsPaidOnceHoweverFastOnePresses(string button, int times)
    {
        var earned = ComeBack();
        Assert.Equal("+" + earned.ToFormatNumber(), Play.Find($"{Panel}/Amount/Label").Get<Label>()!.Text);
        var (gold, ads) = (game.Gold.Value, new SceneObject("Ads").Add<Ads>());
        for (var press = 0; press < 3; press++) Play.Tap(Play.MiddleOf($"{Panel}/{button}"));
        Play.Wait(0.2);
        ads.End?.Invoke(true);
        Assert.Equal((gold + times * earned, 0), (game.Gold.Value, game.Board.OfflineEarned));
        Assert.Null(Scene.Find(Panel));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void AnAdThatIsBrokenOffLeavesTheGoldForTheNextStart()
    {
        var earned = ComeBack();
        var ads = new SceneObject("Ads").Add<Ads>();
        Press("Ad");
        ads.End!(false);
        Assert.Equal(earned, game.Board.OfflineEarned);
        game.Return();
        Assert.Equal(earned, game.Board.OfflineEarned);
        Assert.NotNull(Scene.Find(Panel));
    }

    [Fact]
    public void WithoutAnAdOrGemsNothingIsLost()
    {
        var earned = ComeBack();
        new SceneObject("Ads").Add<Ads>().Available = false;
        game.Gems.Set(0);
        Press("Ad");
        Assert.NotNull(Scene.Find("UI/Windows/Warnings/Toast"));
        Press("Gems");
        Assert.Equal((Page.GemShop, earned), (MonoBehaviourBase.UI!.CurrentPage, game.Board.OfflineEarned));

        Play.Tap("UI/Windows/GemShop/Panel/Header/ItemHeader/Close");
        Play.Wait(0.5);
        Assert.Equal(Page.OfflineEarning, MonoBehaviourBase.UI!.CurrentPage);
        game.Gems.Set(5);
        Press("Gems");
        Assert.Equal((0, 0), (game.Gems.Value, game.Board.OfflineEarned));
    }

    [Theory]
    [InlineData(false, UnitState.Busy)]
    [InlineData(true, UnitState.Normal)]
    public void WhoeverEarnedNothingOrStillLearnsIsNotAsked(bool knowsTheGame, UnitState ship)
    {
        if (knowsTheGame) game.Tutorial.Complete();
        game.Cell(0).SetState(ship);
        game.Return(hours: 1);
        Assert.Equal(Page.Base, MonoBehaviourBase.UI!.CurrentPage);
        Assert.Null(Scene.Find(Panel));
    }

    /// <summary>The ships rest from then on, so that all gold comes from the window.</summary>
    double ComeBack()
    {
        game.Tutorial.Complete();
        game.Return(hours: 1);
        game.Cell(0).SetState(UnitState.Normal);
        Assert.Equal(3600 * game.Unit(4).EarningPerSecond, game.Board.OfflineEarned, 0.01 * game.Board.OfflineEarned);
        return game.Board.OfflineEarned;
    }

    static void Press(string button)
    {
        Play.Tap($"{Panel}/{button}");
        Play.Wait(0.2);
    }
}
