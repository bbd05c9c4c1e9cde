using Vrex;

namespace Framework.Tests.Model.Progression;

/// <summary>A boost that doubles the earnings for ten minutes, and can be prolonged to half an hour.</summary>
static class Boosts
{
    internal const string Earning = "timeBonuses.earningboost";

    internal static DataTimeBonus Boost => ExtensionsBase.GetData<DataTimeBonus>(ReferenceType.TimeBonuses, Earning)!;

    internal static (ReferenceCollection, DataCollection) Make() => (new ReferenceTimeBonuses
    {
        items =
        [
            new()
            {
                id = Earning,
                price = { id = "boost", ResourceId = "resources.gold", amount = 10, category = "shop" },
                settings = { List = [new(SettingName.Duration, new(600, 1800)), new(SettingName.Earning, new(1))] },
            },
        ],
    }, new DataTimeBonuses());
}
