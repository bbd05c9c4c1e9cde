namespace Farm.Tests;

/// <summary>Tests the collection of plant cards, the boxes with their parts, and the choice of a plant for an empty plot.</summary>
public class CollectionTests : GardenTest
{
    /// <summary>Path of the window in which the player chooses a plant.</summary>
    const string Picker = "PickPlant/Stage/Panel/";

    /// <summary>Path of the scrolling content of the collection.</summary>
    const string Strip = "Crops/Album/Room/View/Strip/";

    /// <summary>Path of the offers of boxes.</summary>
    const string Offers = Strip + "Boxes/Offers/";

    /// <summary>Returns the card of a plant in the collection.</summary>
    static ItemPickPlant Card(string plant) => Part<ItemPickPlant>($"{Strip}Cards/plants.{plant}");

    /// <summary>Card shown in the opened box.</summary>
    static ItemPickPlant Revealed => Thing("Crops/Box/Close").GetBelow<ItemPickPlant>()!;

    /// <summary>Texts of the badges that count the plants of each level.</summary>
    static string[] Badges => [.. Enumerable.Range(0, 5).Select(level => TextOf($"Crops/Album/Ledge/Levels/Level_{level}/Count"))];

    /// <summary>Returns the images of the parts behind a card's plant.</summary>
    static List<Image> TilesOf(ItemPickPlant card) => card.bgrPartsParent.Object.GetAllBelow<Image>();

    /// <summary>Returns the number of plants that can grow on a plot.</summary>
    int PlantsOf(int plot) => Plants.Count(plant => plant.group == plot);

    List<ReferencePlant> Plants => game.Farm.Plants.Reference.items;

    /// <summary>Opens a golden box for gems, or a normal box that the player owns.</summary>
    void OpenBox(bool golden = true)
    {
        game.Gems.Set(golden ? 90 : 0);
        game.Farm.LootBoxes.AddLootBoxes(golden ? 0 : 1);
        Request(Page.Crops);
        Part<ItemShop>(Offers + (golden ? "Item_2" : "Item_0")).OnClick();
    }

    [Theory]
    [InlineData(0, "carrot", "radish", "common")]
    [InlineData(3, "caulilamb", "melonPiglet", "uncommon")]
    [InlineData(7, "teaRose", "poppyPilot", "rare")]
    [InlineData(8, "fruitDragon", "moonTree", "legendary")]
    public void OnlyAnUnlockedPlantCanBeChosenForAnEmptyPlot(int plot, string first, string locked, string rarity)
    {
        Graduate();
        game.Gold.Set(game.Plot(plot).Reference.startPrice.amount);
        TapPlot(plot);
        Play.Wait(0.4);
        Assert.Contains($">{rarity}<", TextOf(Picker + "Title/Label"));
        Assert.Equal(PlantsOf(plot), Thing(Picker).GetAllBelow<ItemPickPlant>().Count());

        Tap($"{Picker}Cards/plants.{locked}");
        Assert.Equal((Page.PickPlant, false), (CurrentPage, game.Plot(plot).IsFilled));
        Tap($"{Picker}Cards/plants.{first}");
        Assert.Equal((Page.Base, "plants." + first, 0), (CurrentPage, game.Plot(plot).PlantId, game.Gold.Value));
    }

    [Fact]
    public void RapidTapsAfterChoosingAPlantOpenNoPlotBehindItsCard()
    {
        Graduate();
        game.Gold.Set(1e12);
        TapPlot(0);
        Play.Wait(0.4);
        Play.Tap($"{Root}{Picker}Cards/plants.carrot");
        Play.Wait(0.1);
        for (var plot = 0; plot < 9; plot++) Play.Tap(PlaceOf(plot));
        Assert.Equal((Page.Base, 1), (CurrentPage, game.Farm.OpenedSlots));
    }

    [Fact]
    public void TheChoiceOfPlantsIsFilledUpWithEmptyCardsThatCannotBeClicked()
    {
        Part<WindowPickPlant>("PickPlant").fewestCards = PlantsOf(0) + 2;
        TapPlot(0);
        Play.Wait(0.4);
        var cards = Thing(Picker).GetAllBelow<ItemPickPlant>();
        Assert.Equal(2, cards.Select(card => MathF.Round(card.Transform.Position.Y)).Distinct().Count());
        var blanks = cards.FindAll(card => card.fullLock.Object.Active);
        Assert.Equal([("Coming soon!", false), ("Coming soon!", false)], blanks.Select(card => (card.fullLockText.Text, card.button.Enabled)));
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void OpeningTheChoiceOfPlantsUnlocksNoneIfOneIsUnlockedAlready()
    {
        game.Card("potato").ForceUnlock();
        TapPlot(0);
        Assert.Equal((Page.PickPlant, false), (CurrentPage, game.Card("carrot").Unlocked));
    }

    [Fact]
    public void CardsAreArrangedByRarityAndBadgesCountThePlantsOfEachLevel()
    {
        foreach (var (plant, parts) in new[] { ("carrot", 4), ("leek", 8), ("corn", 17), ("moonTree", 99), ("onion", 3) }) game.Card(plant).UpgradeNTimes(parts);
        Request(Page.Crops);
        var corner = new Vector2(100, 250);
        foreach (var rarity in Plants.GroupBy(plant => plant.rarity))
        {
            Assert.Equal(rarity.Select((_, i) => corner + new Vector2(i / 3 * 220, i % 3 * -230)), rarity.Select(plant => Card(plant.id["plants.".Length..]).Transform.Offset));
            corner.X += (rarity.Count() + 2) / 3 * 220 + 40;
        }
        Assert.Equal(corner.X - 100, Thing(Strip + "Cards").Transform.Size.X);
        Assert.Equal(new[] { 4, 3, 2, 1, 1 }.Select(count => $"{count}/{game.Farm.Plants.Cards.Count}"), Badges);
    }

    [Fact]
    public void ANarrowWindowShowsAPartOfThePlantsBesideTheBoxes()
    {
        FillGarden();
        Resize(1024, 768);
        Request(Page.Crops);
        Assert.True(Play.CanTap(Thing(Offers + "Item_2/Buy")));
        var firstCard = Card("carrot").Transform;
        Assert.InRange(firstCard.PointToWorld(new(firstCard.Area.Min, 0)).X, 0, Display.Size.X - 50);
    }

    [Fact]
    public void ACardShowsTheMissingAndFoundPartsOfItsPlant()
    {
        Request(Page.Crops);
        var plant = game.Card("leek");
        var card = Card("leek");
        var colors = game.Farm.Plants.Reference.plantLevelsColors;
        plant.UpgradeAt(0);
        plant.UpgradeAt(3);
        Assert.Equal([false, true, true, false], new[] { card.lockTL, card.lockTR, card.lockBL, card.lockBR }.Select(corner => corner.Object.Active));
        Assert.Equal(("2/4", 0), (card.countText.Text, TilesOf(card).Count));

        plant.UpgradeNTimes(2 + 4);
        Play.Frames(1);
        Assert.Equal(("", "+50%", colors[1]), (card.countText.Text, card.profitBonusText.Text, card.partsBgr.Color));
        Assert.All(TilesOf(card), tile => Assert.Equal(0, tile.Color.A));

        plant.UpgradeNTimes(4);
        Play.Frames(1);
        Assert.Equal(("4/9", 4), (card.countText.Text, card.linesParent.Children.Count));
        Assert.Equal(Enumerable.Range(0, 9).Select(part => colors[plant.Has(part) ? 2 : 1]), TilesOf(card).Select(tile => tile.Color));
    }

    [Fact]
    public void BoxesAreLockedUntilAllPlotsArePlantedAndOwnedOnesAreOpenedFirst()
    {
        Graduate();
        game.Farm.LootBoxes.AddLootBoxes(1);
        Request(Page.Crops);
        Part<ScrollView>("Crops/Album/Room/View").NormalizedPosition = Vector2.One;
        Assert.False(Play.CanTap(Thing(Offers + "Item_0/Buy")));
        FillGarden();
        Request(Page.Base);
        Request(Page.Crops);
        game.Gold.Set(1e8);
        foreach (var (price, gold) in new[] { ("Free", 1e8), ("100m", 0) })
        {
            Assert.Equal(price, TextOf(Offers + "Item_0/Buy/Cost/Amount"));
            Tap(Offers + "Item_0/Buy");
            Play.Tap(Play.MiddleOf(Revealed.Object));
            Assert.True(Shows("Crops/Box"));
            Play.Wait(1);
            Play.Tap(Play.MiddleOf(Revealed.Object));
            Assert.Equal((false, gold), (Shows("Crops/Box"), game.Gold.Value));
        }
        Assert.Equal(("300m", false), (TextOf(Offers + "Item_0/Buy/Cost/Amount"), Part<Button>(Offers + "Item_0/Buy").Interactable));
    }

    [Theory]
    [InlineData(0, "a new piece", "", "1/4")]
    [InlineData(3, "A new plant", "3/4", "")]
    [InlineData(7, "earns more gold", "3/4", "")]
    [InlineData(99, "already", "", "")]
    public void AnOpenedBoxShowsTheCardBeforeAndAfterItsNewPart(int partsOfAll, string line, string before, string after)
    {
        Graduate();
        foreach (var plant in game.Farm.Plants.Cards) plant.UpgradeNTimes(partsOfAll);
        var duplicate = line == "already";
        OpenBox(golden: !duplicate);
        Assert.Equal((before, ""), (Revealed.countText.Text, TextOf("Crops/Box/Find")));
        Play.Wait(2);
        Assert.Contains(line, TextOf("Crops/Box/Find"));
        Assert.Equal((after, duplicate, duplicate ? 3 : 0), (Revealed.countText.Text, Shows("Crops/Box/Gems"), game.Gems.Value));
        Assert.Equal($"{game.Farm.OpenedPlants}/{game.Farm.Plants.Cards.Count}", Badges[0]);
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void LeavingWhileABoxOpensKeepsItsPartAndClosesTheBox()
    {
        Graduate();
        OpenBox();
        Play.Wait(0.1);
        Request(Page.Base);
        Request(Page.Crops);
        Assert.False(Shows("Crops/Box"));
        Assert.Single(Thing(Strip + "Cards").GetAllBelow<ItemPickPlant>(), card => card.countText.Text == "1/4");
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void EscapeClosesTheListOfChancesOrAnOpenBoxBeforeTheCollection()
    {
        FillGarden();
        game.Gems.Set(90);
        Request(Page.Crops);
        Tap(Strip + "Boxes/Info");
        const string Chances = "LootBoxesInfo/Stage/Panel/";
        Assert.Equal(("Legendary", "1%", "12%"), (TextOf(Chances + "Common/3/Name"), TextOf(Chances + "Common/3/Value"), TextOf(Chances + "Golden/3/Value")));
        Play.Strike(Key.Escape);
        Tap(Offers + "Item_2/Buy");
        Play.Wait(1);
        Play.Strike(Key.Escape);
        Assert.Equal((Page.Crops, false), (CurrentPage, Shows("Crops/Box")));
        Play.Strike(Key.Escape);
        Assert.Equal(Page.Base, CurrentPage);
        Request(Page.Crops);
        Tap("Crops/Album/Close");
        Assert.Equal(Page.Base, CurrentPage);
    }

    [Fact]
    public void TheDeveloperCheatGivesGoldGemsAndPlants()
    {
        Part<Vrex.UI.WindowCrops>("Crops").Cheat();
        Assert.InRange(game.Gems.Value, 1e7, double.MaxValue);
        Assert.InRange(game.Gold.Value, 1e10, double.MaxValue);
        Assert.InRange(game.Farm.OpenedPlants, 2, 10);
    }
}
