using Vrex.CROWD;

namespace Hero.Tests;

public class WheelTests : MenuTest
{
    static WindowFortuneHero Wheel => Find("Wheel").Get<WindowFortuneHero>()!;
    static IEnumerable<Picture?> Prizes => Wheel.sectorIcons.Select(icon => icon.Picture);

    [Theory]
    [InlineData(30, 1)]
    [InlineData(144, 3)]
    public void EachSpinIsPaidAtItsStartAndStopsOnTheWonHero(int frameRate, float acceleration)
    {
        Play.FrameRate = frameRate;
        game.Gold.Increment(1300);
        Tap("Menu/Wheel");
        Wheel.acceleration = acceleration;
        for (var spin = 1; spin <= 3; spin++)
        {
            var wheel = Wheel;
            var missing = Heroes.PickRandomMissing(12);
            Assert.Distinct(Prizes);
            Assert.Subset(missing.Select(hero => hero.Reference.LoadPicture()).ToHashSet(), Prizes.ToHashSet());
            Tap("Wheel/Spin");
            Tap("Wheel/Spin");
            var hero = missing.Single(hero => hero.Bought).Reference;
            var won = hero.LoadPicture();
            Assert.Equal(1300 - 100 * spin * (spin + 1), game.Gold.Value);

            Play.Until(() => CurrentPage == Page.Congratulation, seconds: 16);
            Assert.Same(won, wheel.sectorIcons.MaxBy(icon => icon.Transform.Position.Y)!.Picture);
            Play.Wait(5);
            Assert.Equal((won, hero.Name.Translate()), (Find("Prize/Prize").Get<Image>()!.Picture, TextOf("Prize/Name")));
            Tap("Prize/Ok");
        }
        Assert.Equal((false, "700"), (Shows("Wheel/Spin"), TextOf("Wheel/Missing/Cost/Amount")));
    }

    [Fact]
    public void TheLastMissingHeroFillsTheWheelAndThenNoSpinIsOffered()
    {
        OwnAllBut("cat");
        game.Gold.Increment(2200);
        Tap("Menu/Wheel");
        Assert.Equal([HeroNamed("cat").Reference.LoadPicture()], Prizes.Distinct());
        Tap("Wheel/Spin");
        Escape();
        Tap("Prize/Ok");
        Assert.Equal((12, false, true, false), (Owned, Shows("Wheel/Spin"), Shows("Wheel/AllOwned"), Shows("Wheel/Ad")));
        Escape();
        Assert.False(Shows("Menu/Daily/Badge") || Shows("Menu/Heroes/Badge"));
    }

    [Fact]
    public void LeavingDuringASpinKeepsThePrizeAndAllowsTheNextSpin()
    {
        game.Gold.Increment(600);
        Tap("Menu/Wheel");
        Tap("Wheel/Spin");
        Tell(Message.RequestPage, Page.Base);
        Play.Wait(1);
        Tap("Menu/Wheel");
        Tap("Wheel/Spin");
        Assert.Equal((3, 0), (Owned, game.Gold.Value));
    }

    [Fact]
    public void BetweenSpinsTheLightsOfTheWheelBlinkAlternately()
    {
        Tap("Menu/Wheel");
        var first = Wheel.sectorToggles[0].Checked;
        foreach (var isFirstOn in (bool[])[!first, first])
        {
            Play.Until(() => Wheel.sectorToggles[0].Checked == isFirstOn, 2);
            Assert.Equal(Enumerable.Range(0, 6).Select(place => place % 2 == 0 == isFirstOn), Wheel.sectorToggles.Select(light => light.Checked));
        }
    }
}
