namespace Farm.Tests;

/// <summary>Tests the data of plant cards and of the boxes that contain their parts.</summary>
public sealed class CardDataTests : IDisposable
{
    readonly FarmGame game = new();
    readonly Receiver screen = new();

    DataLootBoxesFarm Boxes => game.Farm.LootBoxes;

    /// <summary>Contents of all boxes opened so far.</summary>
    List<FoundPart> Found => [.. screen.Heard.Select(heard => heard.Parameters.Get<FoundPart>(0)).OfType<FoundPart>()];

    public CardDataTests() => ExtensionsBase.AddSubscriber(StaticType.UI, screen);

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(3, -1, 3, 1), InlineData(4, 0, 0, 1), InlineData(10, 1, 2, 1.5), InlineData(26, 3, 0, 3), InlineData(42, 4, 0, 5), InlineData(500, 4, 0, 5)]
    public void ExtraPartsOfACardCountTowardsTheNextLevelAndBringGemsAfterTheLast(int parts, int level, int partsLeft, double factor)
    {
        var card = game.Card("moonTree");
        var gems = game.Gems.Value;
        card.Reward(new ReferenceRewardUniversal { amount = parts }, game.Player, parts);
        Assert.Equal(3 * Math.Max(0, parts - 42), game.Gems.Value - gems);
        Assert.Equal((level, partsLeft, factor), (card.Level, (int)long.PopCount(card.UnlockState), card.ProfitsLevelBonus));
        Assert.Equal(level < 0 ? 0 : 1, game.Farm.OpenedPlants);
    }

    [Fact]
    public void ABoxOpensOnlyIfItIsPaidAndABoughtOneUsesNoOwnedBox()
    {
        string[] offers = [DataLootBoxesFarm.FreeOffer, DataLootBoxesFarm.SingleOffer, DataLootBoxesFarm.GoldenOffer, DataLootBoxesFarm.PackOffer];
        Assert.DoesNotContain(offers, Take);
        Assert.Empty(Found);

        game.Gold.Set(1e8);
        game.Gems.Set(130);
        Assert.All(offers[1..], offer => Assert.True(Take(offer)));
        Assert.Equal((2, 5, 0), (Found.Count, Boxes.Owned, game.Gold.Value));
        Assert.True(Take(DataLootBoxesFarm.FreeOffer));

        game.Return();
        Assert.Equal((4, 7, 3e8), (Boxes.Owned, Boxes.RBoxes.Value, game.Offer(DataLootBoxesFarm.SingleOffer).Price.amount));
    }

    [Fact]
    public void ABoxGivesANewPartOrGemsForADuplicateAndAGoldenBoxAlwaysANewPart()
    {
        game.Gems.Set(60 * 90);
        while (Take(DataLootBoxesFarm.GoldenOffer)) { }
        Assert.Equal((60, 60), (Found.Count(found => !found.Duplicate), Parts));

        Boxes.AddLootBoxes(100);
        while (Take(DataLootBoxesFarm.FreeOffer)) { }
        var duplicates = Found.Count(found => found.Duplicate);
        Assert.InRange(duplicates, 15, 60);
        Assert.Equal((160 - duplicates, 3.0 * duplicates), (Parts, game.Gems.Value));
        Assert.All(Found, found => Assert.Equal(found.Duplicate, (found.UnlockStateBefore >> found.Part & 1) == 1));
    }

    [Fact]
    public void GoldenBoxesCompleteTheLastCardAndThenNoMoreBoxesAreSold()
    {
        foreach (var card in game.Farm.Plants.Cards.SkipLast(1)) card.UpgradeNTimes(100);
        game.Gems.Set(1e6);
        var parts = Parts;
        while (Take(DataLootBoxesFarm.GoldenOffer)) parts++;
        Assert.Equal((true, parts, 1e6 - 90 * Found.Count), (game.Farm.Plants.Cards[^1].MaxLevel, Parts, game.Gems.Value));
        game.Gold.Set(1e12);
        Assert.DoesNotContain([DataLootBoxesFarm.PackOffer, DataLootBoxesFarm.SingleOffer], Take);
    }

    [Fact]
    public void CardsAreDrawnByTheWeightOfTheirRarityAndAnExhaustedRarityIsReplaced()
    {
        var cards = game.Farm.Plants.Cards;
        var rarities = Enumerable.Range(0, 2000).Select(_ => Boxes.Draw(DataLootBoxesFarm.Golden, [])).CountBy(id => cards.Find(card => card.ReferenceId == id)!.Reference.rarity).ToDictionary();
        Assert.All(((int[])[10, 45, 33, 12]).Index(), weight => Assert.Equal(weight.Item, rarities[weight.Index] / 20.0, 3.0));
        Assert.Equal(cards[^1].ReferenceId, Boxes.Draw(DataLootBoxesFarm.Common, [.. cards.SkipLast(1).Select(card => card.ReferenceId)]));
    }

    /// <summary>Number of parts that the player has found for all cards together.</summary>
    long Parts => game.Farm.Plants.Cards.Sum(card => Enumerable.Range(-1, card.Level + 1).Sum(card.PartsAt) + long.PopCount(card.UnlockState));

    /// <summary>Opens or buys boxes through an offer. Returns whether that was possible.</summary>
    bool Take(string offer) => Boxes.Take(game.Offer(offer), game.Player);
}
