namespace Merge.Tests.Contests;

/// <summary>What the main page shows only sometimes.</summary>
public sealed class GatesTests : IDisposable
{
    const string Buttons = "Harbour/Buttons/Column";

    readonly Harbour harbour = new(step: 100);

    MergeGame Game => harbour.Game;
    int Announced => harbour.Heard(Message.RequestPage).Count(request => request.Get<Page>(0) == Page.CongratulationFeature);

    public void Dispose() => harbour.Dispose();

    [Fact]
    public void AButtonComesWithAShipAndIsAnnouncedOnce()
    {
        Game.Place(4);
        Assert.False(Shows($"{Buttons}/Quests"));
        Game.Place(5);
        Assert.True(Shows($"{Buttons}/Quests"));
        Harbour.Open(Page.Shop);
        Assert.Equal(0, Announced);
        Harbour.Open(Page.Base);
        Assert.Equal(1, Announced);

        // The badge says that a reward waits.
        Assert.False(Shows($"{Buttons}/Quests/Badge"));
        var quest = Game.Get<DataQuest>(ReferenceType.Quests, "quests.merge");
        quest.IncrementAmount(50);
        quest.Reference!.Check();
        Assert.True(Shows($"{Buttons}/Quests/Badge"));

        harbour.Crash();
        Assert.True(Shows($"{Buttons}/Quests/Badge"));
        Harbour.Open(Page.Shop);
        Harbour.Open(Page.Base);
        Assert.False(Shows("CongratulationFeature/Panel"));
    }

    /// <summary>The regatta counts ranks, so no ship opens it.</summary>
    [Theory]
    [InlineData(6, "Roulette", Page.Achievements)]
    [InlineData(7, "Roulette", Page.Roulette)]
    [InlineData(11, "Tournament", Page.Achievements)]
    public void TheGuideLeadsOnlyToWhatHasOpened(long ship, string way, Page page)
    {
        Game.Place(ship);
        FollowGuide(way);
        Assert.Equal(page, CurrentPage);
    }

    [Fact]
    public void TheGuideLeadsToTheMedalsThemselves()
    {
        FollowGuide("Medals");
        Assert.True(Shows("Career/Panel/Glory"));
    }

    [Fact]
    public void BoostsShowForAsLongAsTheyRun()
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
        Harbour.Open(Page.Achievements);
        Play.Wait(0.4);
        Tap("Guide/Panel/Quests");
        Tap($"Guide/Panel/QuestsWays/{way}");
    }

    static IEnumerable<Particles> Glow => Find("Harbour/Top/Column/Gold/Coin").GetAllBelow<Particles>();

    DataTimeBonus Bonus(string name) => Game.Get<DataTimeBonus>(ReferenceType.TimeBonuses, "timeBonuses." + name);
}
