using Framework.Tests.Model.Economy;
using Vrex;

namespace Framework.Tests.Model.Progression;

public sealed class PermanentBonusesTests : IDisposable
{
    readonly Market market = new(() => [(new ReferencePermanentBonuses { items = [Track()] }, new DataPermanentBonuses())]);

    public void Dispose() => market.Dispose();

    DataPermanentBonus Bonus => ExtensionsBase.GetData<DataPermanentBonus>(ReferenceType.PermatentBonuses, "permanentBonuses.track")!;

    static ReferencePermanentBonus Track() => new()
    {
        id = "permanentBonuses.track",
        grades = { items = [Grade(1, 30, 0.5f), Grade(2, 40, 0.75f), Grade(3, 50, 1)] },
    };

    static ReferenceBonusGrade Grade(long level, double price, float earning) => new()
    {
        id = $"permanentBonuses.track.{level}",
        level = level,
        price = { id = "grade", ResourceId = "resources.gold", amount = price, category = "shop" },
        settings = { List = [new(SettingName.Earning, new(earning))] },
    };

    [Fact]
    public void GradesOfABonusAreBoughtInOrderAndSaved()
    {
        market.Gold.Set(75);
        foreach (var (bought, gold, earning) in new[] { (true, 45, 0.5f), (true, 5, 0.75f), (false, 5, 0.75f) })
        {
            Assert.Equal(bought, Bonus.Buy(market.Player));
            market.Restart();
            Assert.Equal((gold, earning, 0), (market.Gold.Value, Bonus.GetBonus(SettingName.Earning), Bonus.GetBonus(SettingName.Speed)));
        }

        market.Gold.Set(100);
        Assert.True(Bonus.Buy(market.Player));
        Assert.Null(Bonus.NextGrade);
        Assert.False(Bonus.Buy(market.Player));
        Assert.Equal(50, market.Gold.Value);
        Assert.Empty(market.Errors);
    }

    [Theory]
    [InlineData(0, 2.9, 2)]
    [InlineData(2, 5, 3)]
    [InlineData(9, 1, 9)]
    [InlineData(1, -1, 1)]
    public void ARewardRaisesTheGradeAtMostToTheLast(long grade, double amount, long raised)
    {
        Bonus.Grade = grade;
        var reward = new ReferenceRewardUniversal { resourceType = ReferenceType.PermatentBonuses, ResourceId = Bonus.ReferenceId, amount = amount, round = 1 };
        Assert.True(reward.Pay(market.Player, null, 1));
        Assert.Equal(raised, Bonus.Grade);
    }

    [Fact]
    public void AGradeGetsDefaultsForWhatItsDictionaryLeavesOut()
    {
        var written = Track();
        written.grades.items[0].price.category = "";
        written.grades.items[1].name = "own.name";
        var read = new ReferencePermanentBonus();
        read.Deserealize(written.Serialize());

        var (first, second) = (read.grades.items[0], read.grades.items[1]);
        Assert.Equal(("permanentBonuses.track.name", "own.name"), (first.Name, second.Name));
        Assert.Equal("permanentBonuses.track.description", first.Description);
        Assert.Equal("UI/Icons/PermanentBonuses/permanentBonuses_track_1_icon", first.Icon);
        Assert.Equal(("shop_others", "shop"), (first.price.category, second.price.category));
        Assert.Equal(0.75f, second.settings[SettingName.Earning].current);

        first.Name = "Grade {0}";
        first.Description = "{0} more gold";
        Assert.Equal(("Grade 1", "50% more gold"), (first.Name, first.Description));
    }
}
