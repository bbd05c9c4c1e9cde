namespace Merge.Tests.Features;

/// <summary>Tests the elements of the main page that appear only under certain conditions.</summary>
public sealed class UnlockedFeaturesTests : IDisposable
{
    const string Buttons = "Harbour/Buttons/Column";

    readonly MainPageScene mainPage = new(step: 100);

    MergeGame Game => mainPage.Game;
    int Announced => mainPage.Heard(Message.RequestPage).Count(request => request.Get<Page>(0) == Page.CongratulationFeature);

    public void Dispose() => mainPage.Dispose();

    [Fact]
    public void AButtonUnlockedByAShipIsAnnouncedOnce()
    {
        Game.Place(4);
        Assert.False(Shows($"{Buttons}/Quests"));
        Game.Place(5);
        Assert.True(Shows($"{Buttons}/Quests"));
        MainPageScene.Open(Page.Shop);
        Assert.Equal(0, Announced);
        MainPageScene.Open(Page.Base);
        Assert.Equal(1, Announced);

        // The badge says that a reward waits.
        Assert.False(Shows($"{Buttons}/Quests/Badge"));
        var quest = Game.Get<DataQuest>(ReferenceType.Quests, "quests.merge");
        quest.IncrementAmount(50);
        quest.Reference!.Check();
        Assert.True(Shows($"{Buttons}/Quests/Badge"));

        mainPage.Crash();
        Assert.True(Shows($"{Buttons}/Quests/Badge"));
        MainPageScene.Open(Page.Shop);
        MainPageScene.Open(Page.Base);
        Assert.False(Shows("CongratulationFeature/Panel"));
    }

    /// <summary>The tournament is unlocked by a rank, so no ship unlocks it.</summary>
    [Theory]
    [InlineData(6, "Roulette", Page.Achievements)]
    [InlineData(7, "Roulette", Page.Roulette)]
    [InlineData(11, "Tournament", Page.Achievements)]
    public void TheGuideOpensOnlyUnlockedPages(long ship, string way, Page page)
    {
        Game.Place(ship);
        FollowGuide(way);
        Assert.Equal(page, CurrentPage);
    }

    [Fact]
    public void TheGuideOpensTheMedalsTab()
    {
        FollowGuide("Medals");
        Assert.True(Shows("Career/Panel/Glory"));
    }

    [Fact]
    public void TheMainPageShowsBoostsOnlyWhileTheyRun()
    {
        var (speed, earning) = (Bonus("speedboost"), Bonus("earningboost"));
        Assert.Equal("Boost", TextOf($"{Buttons}/Boost/Label"));
        Assert.Empty(Glow);
        speed.EndTS = ExtensionsBase.CurrentTime() + 3725.5;
        speed.Send();
        earning.EndTS = ExtensionsBase.CurrentTime() + 5;
        earning.Send();
        Assert.Equal("01:02:05", TextOf($"{Buttons}/Boost/Label"));
        Assert.NotEmpty(Glow);
        Play.Wait(6.1);
        Assert.Equal("01:01:59", TextOf($"{Buttons}/Boost/Label"));
        Assert.Empty(Glow);

        speed.EndTS = 0;
        speed.Send();
        Assert.Equal("Boost", TextOf($"{Buttons}/Boost/Label"));
    }

    static void FollowGuide(string way)
    {
        MainPageScene.Open(Page.Achievements);
        Play.Wait(0.4);
        Tap("Guide/Panel/Quests");
        Tap($"Guide/Panel/QuestsWays/{way}");
    }

    static IEnumerable<Particles> Glow => Find("Harbour/Top/Column/Gold/Coin").GetAllBelow<Particles>();

    DataTimeBonus Bonus(string name) => Game.Get<DataTimeBonus>(ReferenceType.TimeBonuses, "timeBonuses." + name);
}
