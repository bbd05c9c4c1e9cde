using System.Text.RegularExpressions;

namespace Farm.Tests;

/// <summary>Tests that a crash restores the state of the last save, never half of an action.</summary>
public sealed class SavingTests : IDisposable
{
    /// <summary>Things that a player can do, by the name that the test cases show.</summary>
    static readonly Dictionary<string, Action<FarmGame>> actions = new()
    {
        ["planting"] = game => game.Plant(2),
        ["buying seedlings"] = game => game.Plot(0).AddSeeds(10, game.Player, direct: false),
        ["collecting"] = game => game.Plot(1).CollectReadyIncome(),
        ["automating"] = game => game.Bonus("automation.0").Buy(game.Player),
        ["a delivery of seedlings"] = game => game.Bonus("slot.delivery.0").Buy(game.Player),
        ["a time warp"] = game => new ShopItemData(game.Get<DataTimeWarp>(ReferenceType.TimeWarps, "timeWarps.1day")).Buy(game.Player, confirmed: true),
        ["a box for gold"] = game => game.Farm.LootBoxes.Take(game.Offer(DataLootBoxesFarm.SingleOffer), game.Player),
        ["five boxes"] = game => game.Farm.LootBoxes.Take(game.Offer(DataLootBoxesFarm.PackOffer), game.Player),
        ["a silo upgrade"] = game => game.Farm.Silos.Buy(game.Player),
        ["an ad for the gift chain"] = game =>
        {
            game.Farm.AdsComplete();
            game.Farm.ChainStep();
        },
        ["new quests"] = game => game.Farm.QuestsCheck(game.Player),
        ["the harvest"] = _ => Tell(Message.ToHarvest),
        ["the end of the season"] = game => game.EndSeason(),
    };

    readonly FarmGame game = new();

    public SavingTests()
    {
        game.GoToStep();
        game.Plant(0);
        game.Plant(1, automated: true).AddAdditionalProfit(50);
        game.Farm.AddGold(1e9);
        game.Gems.Set(1000);
        game.Return();
        game.Save();
    }

    public static TheoryData<string> Names => [.. actions.Keys];

    /// <summary>The whole profile as JSON, without the values that each start changes.</summary>
    static string State => Regex.Replace(MonoBehaviourBase.Profile!.GetJSON(), "\"(lastActiveTS|expChance)\": ?[^,}]*", "");

    public void Dispose() => game.Dispose();

    [Theory, MemberData(nameof(Names))]
    public void AnActionIsSavedCompletelyOrNotAtAll(string action)
    {
        var before = State;
        actions[action](game);
        Assert.NotEqual(before, State);
        game.Crash();
        Assert.Equal(before, State);

        game.Save();
        actions[action](game);
        var after = State;
        game.Save();
        game.Crash();
        Assert.Equal(after, State);
        Assert.Empty(game.Complaints);
    }

    [Theory]
    [InlineData("a time warp"), InlineData("a box for gold"), InlineData("a silo upgrade"), InlineData("an ad for the gift chain"), InlineData("the harvest"), InlineData("the end of the season")]
    public void ValuableActionsAreSavedWithinOneFrame(string action)
    {
        actions[action](game);
        var after = State;
        Play.Frames(1);
        game.Crash();
        Assert.Equal(after, State);
    }

    [Theory, InlineData("2147483648"), InlineData("-9223372036854775808"), InlineData("9223372036854775807")]
    public void TheGameStartsWithAbsurdNumbersInAllSavedFiles(string absurd)
    {
        game.Save();
        foreach (var file in Directory.GetFiles(game.Folder, "*.json"))
            File.WriteAllText(file, Regex.Replace(File.ReadAllText(file), """(?<=": )-?\d+(?=[,\n])""", absurd));
        game.Crash();
        Assert.NotNull(game.Farm);
    }

    [Fact]
    public void APurchaseWithRealMoneyIsSavedAtOnce()
    {
        game.Get<DataPurchase>(ReferenceType.Purchases, "purchases.gems.1").Final(game.Player, "receipt");
        game.Crash();
        Assert.Equal(1100, game.Gems.Value);
        Assert.True(game.Get<DataPurchase>(ReferenceType.Purchases, "purchases.gems.1").HasTransaction("receipt"));
    }

    [Fact]
    public void ProgressIsRestoredFromASingleDocument()
    {
        game.Grant("profits");
        var document = MonoBehaviourBase.Profile!.GetJSON();
        var state = State;
        var income = game.Farm.Slots.EarningPerSecond;
        game.Save();
        foreach (var file in Directory.GetFiles(game.Folder)) File.Delete(file);
        File.WriteAllText(Path.Combine(game.Folder, "profile.json"), document);
        game.Crash();
        Assert.Equal((state, income), (State, game.Farm.Slots.EarningPerSecond));
    }
}
