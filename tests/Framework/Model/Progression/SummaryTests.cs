using Framework.Tests.Model.Economy;
using Vrex;
using static Framework.Tests.Model.Progression.Boosts;

namespace Framework.Tests.Model.Progression;

public sealed class SummaryTests : IDisposable
{
    readonly Market market = new(() => [Make(), (new ReferencePermanentBonuses { items = [Bonus("half", 0.5f), Bonus("double", 1)] }, new DataPermanentBonuses())]);

    public void Dispose() => market.Dispose();

    static ReferencePermanentBonus Bonus(string id, float earning) => new()
    {
        id = id,
        grades = { items = [new() { level = 1, price = { ResourceId = "resources.gold", category = "shop" }, settings = { List = [new(SettingName.Earning, new(earning))] } }] },
    };

    static DataPermanentBonus Owned(string id) => ExtensionsBase.GetData<DataPermanentBonus>(ReferenceType.PermatentBonuses, id)!;

    static SummaryInfo Service(params DataBonusSummary[] summaries) =>
        new SceneObject("Summaries").Add<SummaryInfo>(service => service.summary = summaries);

    [Theory]
    [InlineData(true, 1, 1, 3)]
    [InlineData(false, 0, 1, 2.5)]
    [InlineData(false, 1, 3, 4.5)]
    public void SeveralBonusesAreCombinedIntoOneFactor(bool multiply, float addition, float without, float with)
    {
        var summary = new DataBonusSummary { multiply = multiply, addition = addition, bonuses = [new() { id = "half" }, new() { id = "double" }] };
        Assert.Equal(without, summary.Bonus);
        Owned("half").Grade = Owned("double").Grade = 1;
        Assert.Equal(with, summary.Bonus);
    }

    [Fact]
    public void AChangeOfABonusIsReportedOnce()
    {
        var service = Service(new(), new() { bonuses = [new() { id = "half" }, new() { id = Earning, type = ReferenceType.TimeBonuses }] });
        var summary = service.GetSummary(SettingName.Earning)!;
        var heard = new List<float>();
        summary.OnChanged += () => heard.Add(summary.Bonus);

        Assert.True(Owned("half").Buy(market.Player));
        Boost.Activate();
        Assert.Equal([1.5f, 3], heard);
        Assert.Null(service.GetSummary(SettingName.Speed));
        Assert.Contains("Summary 'Speed' was not found!", market.Errors);
    }

    [Fact]
    public void ReadingABonusSummaryAllocatesNoMemory()
    {
        Service(new DataBonusSummary
        {
            bonuses = [new() { id = "half" }, new() { id = "gone" }, new() { id = Earning, type = ReferenceType.TimeBonuses }],
        },
        new DataBonusSummary { SettingName = SettingName.Speed, bonuses = [new() { id = "half" }, new() { id = Earning, type = ReferenceType.TimeBonuses }] });
        Owned("half").Grade = 1;
        Boost.Activate();
        static float Ask() => MonoBehaviourBase.SummaryInfo!.GetSummary(SettingName.Earning)!.Bonus + MonoBehaviourBase.SummaryInfo.GetSummary(SettingName.Speed)!.Bonus;

        Assert.Equal(4, Ask());
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var time = 0; time < 100; time++) Ask();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
