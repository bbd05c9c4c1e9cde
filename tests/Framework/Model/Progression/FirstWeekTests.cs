using Framework.Tests.Model.Progression.Small;
using Vrex;

namespace Framework.Tests.Model.Progression;

/// <summary>Simulates a player who plays every morning and evening of the first week, starting on a Monday.</summary>
public sealed class FirstWeekTests : IDisposable
{
    /// <summary>Gold, gems and rank at the end of each day.</summary>
    static readonly (double Gold, double Gems, long Rank)[] diary =
    [
        (100 + 100, 5 + 11, 1), // the first goals of all quests at once
        (200 + 200 + 10 - 250, 16 + 7, 2), // an upgrade
        (160, 23 + 3 + 4 - 2, 2), // a boost
        (160 + 400, 28 + 4, 2),
        (560 + 500 + 20 - 1000, 32 + 6, 3), // the last upgrade
        (80 + 600, 38 + 4, 3),
        (680 + 40 + 1000, 42 + 10 + 4 - 4, 4), // the wheel
    ];

    readonly SmallGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void AWeekOfPlayPaysEveryRewardExactlyOnce()
    {
        while (!game.Tutorial.IsCompleted) game.Tutorial.IncrementAmount();
        game.Top.Enter();

        for (var day = 0; day < diary.Length; day++)
        {
            var rank = MonoBehaviourBase.RankSystem!.Current!.Level;
            PlayInTheMorning();
            game.Return(hours: 10);
            PlayInTheEvening(day);
            SmallGame.GoTo(Page.Shop);
            SmallGame.GoTo(Page.Base);

            Assert.Equal(diary[day], (game.Gold.Value, game.Gems.Value, MonoBehaviourBase.RankSystem!.Current!.Level));
            Assert.Equal(diary[day].Rank > rank, game.Windows().Contains(Page.LevelUp));
            Assert.Equal(day + 1, game.Daily.Counter);
            Assert.Empty(game.Errors);
            game.Return(hours: 14.1);
        }

        Assert.DoesNotContain(Page.DailyBonus, game.Windows());
        Assert.True(game.Tutorial.IsCompleted);
        Assert.True(game.Get<DataFeature>(ReferenceType.Features, "features.upgrades").Opened(game.Player));
        Assert.Equal(2, game.Get<DataPermanentBonus>(ReferenceType.PermatentBonuses, "permanentBonuses.earning").Grade);
        Assert.Equal([21, 14], [game.Unit("boat").OwnNumber, (long)game.Resource("ads").Value]);

        Assert.InRange(game.Top.RewardPlace, 2, 11);
        game.Top.Reference!.Rewards!.GetByPlace(game.Top.RewardPlace)!.Get(game.Player);
        Assert.Equal(diary[^1].Gems + 10, game.Gems.Value);
    }

    void PlayInTheMorning()
    {
        Assert.Contains(Page.DailyBonus, game.Windows());
        game.Daily.Get()!.Get(game.Player);
        Merge(2);
    }

    void PlayInTheEvening(int day)
    {
        Merge(1);
        game.Resource("ads").Increment(2);
        game.Experience.Increment(60);
        while (game.Quests.HasCompleted)
            foreach (var quest in game.Quests.Items.Cast<DataQuest>()) quest.Collect(game.Player);

        game.Get<DataPermanentBonus>(ReferenceType.PermatentBonuses, "permanentBonuses.earning").Buy(game.Player);
        if (day == 2) UseABoost();
        if (day == 6) OpenTheWheel();
    }

    void Merge(int times)
    {
        for (; times > 0; times--) game.Unit("boat").IncrementOwnNumber(merged: true);
    }

    void UseABoost()
    {
        DataTimeBonus Boost() => game.Get<DataTimeBonus>(ReferenceType.TimeBonuses, "timeBonuses.earning");
        Assert.True(Boost().Buy(game.Player, ads: false, null));
        game.Return(hours: 1);
        Assert.Equal(1, Boost().GetBonus(SettingName.Earning));
        game.Return(hours: 1.1);
        Assert.Equal(0, Boost().GetBonus(SettingName.Earning));
    }

    void OpenTheWheel()
    {
        var wheel = game.Get<DataLootBox>(ReferenceType.LootBox, "boxes.wheel");
        Assert.True(wheel.Buy(game.Player, ads: false, null));
        wheel.GetReward()!.Pay(game.Player, null, 1);
    }
}
