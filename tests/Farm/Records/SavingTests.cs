using System.Text.RegularExpressions;

namespace Farm.Tests;

/// <summary>A crash finds the farm as it was at the last save: never with half of something.</summary>
public sealed class SavingTests : IDisposable
{
    static readonly Dictionary<string, Action<FarmGame>> deeds = new()
    {
        ["planting"] = game => game.Plant(2),
        ["sowing"] = game => game.Plot(0).AddSeeds(10, game.Player, direct: false),
        ["collecting"] = game => game.Plot(1).CollectReadyIncome(),
        ["automating"] = game => game.Bonus("automation.0").Buy(game.Player),
        ["a delivery"] = game => game.Bonus("slot.delivery.0").Buy(game.Player),
        ["a warp"] = game => new ShopItemData(game.Get<DataTimeWarp>(ReferenceType.TimeWarps, "timeWarps.1day")).Buy(game.Player, confirmed: true),
        ["a box for gold"] = game => game.Farm.LootBoxes.Take(game.Offer(DataLootBoxesFarm.SingleOffer), game.Player),
        ["five boxes"] = game => game.Farm.LootBoxes.Take(game.Offer(DataLootBoxesFarm.PackOffer), game.Player),
        ["a silo level"] = game => game.Farm.Silos.Buy(game.Player),
        ["an ad of the chain"] = game =>
        {
            game.Farm.AdsComplete();
            game.Farm.ChainStep();
        },
        ["new quests"] = game => game.Farm.QuestsCheck(game.Player),
        ["the harvest"] = _ => Tell(Message.ToHarvest),
        ["the season's end"] = game => game.EndSeason(),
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

    public static TheoryData<string> Names => [.. deeds.Keys];

    /// <summary>All of the profile, but for what every start renews.</summary>
    static string State => Regex.Replace(MonoBehaviourBase.Profile!.GetJSON(), "\"(lastActiveTS|expChance)\": ?[^,}]*", "");

    public void Dispose() => game.Dispose();

    [Theory, MemberData(nameof(Names))]
    public void ADeedIsKeptWholeOrNotAtAll(string deed)
    {
        var before = State;
        deeds[deed](game);
        Assert.NotEqual(before, State);
        game.Crash();
        Assert.Equal(before, State);

        game.Save();
        deeds[deed](game);
        var after = State;
        game.Save();
        game.Crash();
        Assert.Equal(after, State);
        Assert.Empty(game.Complaints);
    }

    [Theory]
    [InlineData("a warp"), InlineData("a box for gold"), InlineData("a silo level"), InlineData("an ad of the chain"), InlineData("the harvest"), InlineData("the season's end")]
    public void WhatIsPreciousIsOnTheDiskWithinAFrame(string deed)
    {
        deeds[deed](game);
        var after = State;
        Play.Frames(1);
        game.Crash();
        Assert.Equal(after, State);
    }

    [Theory, InlineData("2147483648"), InlineData("-9223372036854775808"), InlineData("9223372036854775807")]
    public void NoWholeNumberInAFileKeepsTheGameFromStarting(string absurd)
    {
        game.Save();
        foreach (var file in Directory.GetFiles(game.Folder, "*.json"))
            File.WriteAllText(file, Regex.Replace(File.ReadAllText(file), """(?<=": )-?\d+(?=[,\n])""", absurd));
        game.Crash();
        Assert.NotNull(game.Farm);
    }

    [Fact]
    public void WhatWasPaidWithMoneyIsOnTheDiskAtOnce()
    {
        game.Get<DataPurchase>(ReferenceType.Purchases, "purchases.gems.1").Final(game.Player, "receipt");
        game.Crash();
        Assert.Equal(1100, game.Gems.Value);
        Assert.True(game.Get<DataPurchase>(ReferenceType.Purchases, "purchases.gems.1").HasTransaction("receipt"));
    }

    [Fact]
    public void TheOneDocumentOfEarlierVersionsIsReadWithAllItsLinks()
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
