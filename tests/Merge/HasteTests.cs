namespace Merge.Tests;

public class HasteTests
{
    [Fact]
    public void TwoButtonsPressedAtOnceBreakNothing()
    {
        using var game = new MergeGame(hasScreen: true);
        MergeGame.Enter();
        game.Place(5, 7, 12);
        game.Gold.Set(1e9);
        game.PressInHaste();
    }
    /// <summary>Not at the foot of the screen: who taps there wants many ships.</summary>
    [Theory]
    [InlineData(0.5f, 0.5f), InlineData(0.5f, 0.3f), InlineData(0.5f, 0.8f)]
    public void AHandThatOnlyTapsBuysNothingAndStartsNoAdvert(float x, float y)
    {
        using var game = new MergeGame(hasScreen: true);
        MergeGame.Enter();
        game.Place(5, 7, 12);
        game.Gold.Set(1e9);
        game.HammerAt(new(x, y));
    }
}
