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
        Assert.False(Harbour.Shows($"{Buttons}/Quests"));
        Game.Place(5);
        Assert.True(Harbour.Shows($"{Buttons}/Quests"));
        Harbour.Open(Page.Shop);
        Assert.Equal(0, Announced);
        Harbour.Open(Page.Base);
        Assert.Equal(1, Announced);

        // The badge says that a reward waits.
        Assert.False(Harbour.Shows($"{Buttons}/Quests/Badge"));
        var quest = Game.Get<DataQuest>(ReferenceType.Quests, "quests.merge");
        quest.IncrementAmount(50);
        quest.Reference!.Check();
        Assert.True(Harbour.Shows($"{Buttons}/Quests/Badge"));

        harbour.Crash();
        Assert.True(Harbour.Shows($"{Buttons}/Quests/Badge"));
        Harbour.Open(Page.Shop);
        Harbour.Open(Page.Base);
        Assert.False(Harbour.Shows("CongratulationFeature/Panel"));
    }

    [Fact]
    public void BoostsShowForAsLongAsTheyRun()
    {
        var (speed, earning) = (Bonus("speedboost"), Bonus("earningboost"));
        Assert.Equal("Boost", Harbour.Text($"{Buttons}/Boost/Label"));
        Assert.Empty(Glow);
        speed.EndTS = ExtensionsBase.CurrentTime() + 3725.5;
        speed.Send();
        earning.EndTS = ExtensionsBase.CurrentTime() + 5;
        earning.Send();
        Assert.Equal("01:02:05", Harbour.Text($"{Buttons}/Boost/Label"));
        Assert.NotEmpty(Glow);
        Play.Wait(6.1);
        Assert.Equal("01:01:59", Harbour.Text($"{Buttons}/Boost/Label"));
        Assert.Empty(Glow);

        speed.EndTS = 0;
        speed.Send();
        Assert.Equal("Boost", Harbour.Text($"{Buttons}/Boost/Label"));
    }

    static IEnumerable<Particles> Glow => Harbour.Find("Harbour/Top/Column/Gold/Coin").GetAllBelow<Particles>();

    DataTimeBonus Bonus(string name) => Game.Get<DataTimeBonus>(ReferenceType.TimeBonuses, "timeBonuses." + name);
}
