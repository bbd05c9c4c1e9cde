/*
 * Checks the ship records: settings, names, pictures, prices and conditions by level, and payment
 * in ships. xUnit creates the class anew for each test case, so each has its own game, without a
 * screen, which Dispose ends. Some tests read the loaded records through game.Unit, while others
 * extend the loaded ReferenceUnits or build a chain of their own.
 */
namespace Merge.Tests.Units;

public sealed class ReferenceUnitTests : IDisposable
{
    readonly MergeGame game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(1, 1.1f, 4 / 1.1f)]
    [InlineData(5, 1.5f, 56)]
    [InlineData(10, 2, 1744.5f)]
    public void SpeedAndEarningDependOnTheLevel(long level, float speed, float earning)
    {
        var settings = game.Unit(level).Reference!.Settings;
        // Tuples are compared without tolerance, so the settings must match these floats exactly.
        Assert.Equal((speed, earning), (settings[SettingName.Speed].current, settings[SettingName.Earning].current));
    }

    [Fact]
    public void EveryShipHasANamePicturesAndANextLevel()
    {
        for (var level = 1; level <= game.LastLevel; level++)
        {
            var unit = game.Unit(level).Reference!;
            // The name is a translation key. One that comes back unchanged has no text.
            Assert.NotEqual(unit.Name, unit.Name.Translate());
            foreach (var form in new[] { "slot", "track", "hidden", "button", "back" }) Assert.NotNull(Resources.Load<Picture>(unit.GetIcon(form, "")));
            // The last ship must have no next one, so null is expected there.
            Assert.Equal(level < game.LastLevel ? level + 1 : null, unit.NextUnit?.Level);
        }
        Assert.Equal("units.ship0" + "12", game.Unit(12).ReferenceId);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void ANewShipLevelCanBeAdded()
    {
        var units = ExtensionsBase.GetRefs<ReferenceUnits>(ReferenceType.Units)!;
        var level = game.LastLevel + 1;
        units.Update(units.NewItem()!);
        var unit = units.ItemsByLevel[level];
        // Nobody tells NewItem the level. With 50 ships in the game it has to find 51, which gives
        // "units.ship051", "unit_51" and 52 for the ads.
        Assert.Equal(($"units.ship0{level}", $"UI/Icons/Units/unit_{level}", level + 1), (unit.Id, unit.IconSlot, unit.LevelOnAds));
        Assert.Equal(unit.Id, unit.price.dependenceReferenceId);
        Assert.InRange(unit.Settings[SettingName.Earning].current / game.Unit(level - 1).Reference!.Settings[SettingName.Earning].current, 1.01f, float.MaxValue);
    }

    /// <summary>Creates 51 ships, one more than the game has. The conditions are the ship levels needed for the shop, for an ad and for gold.</summary>
    [Theory]
    [InlineData(7, 1.94e6, 3, 3, new[] { 8L, 9, 10 })]
    [InlineData(24, 1.13e13, 19, 5, new[] { 25L, 26, 27 })]
    [InlineData(49, 1.01e23, 497, 124, new[] { 50L, 51, 51 })]
    [InlineData(51, 6.28e23, 646, 162, new[] { 51L, 51, 51 })]
    public void AShipWithoutAPriceIsPricedByItsLevel(int level, double gold, double gems, double gemsForLevelUp, long[] conditions)
    {
        var prices = ExtensionsBase.GetRefs<ReferenceUnits>(ReferenceType.Units)!.prices;
        // The ships know only their level. The prices come from the loaded game, and OnLoaded must
        // run before ItemsByLevel and the derived prices are read.
        var chain = new ReferenceUnits { prices = prices, items = [.. Enumerable.Range(1, 51).Select(number => new ReferenceUnit { Level = number })] };
        chain.OnLoaded();
        var ship = chain.ItemsByLevel[level];
        Assert.Equal((gold, gems, gemsForLevelUp), (ship.price.amount, ship.priceInGems.amount, ship.priceLevelUpInGems.amount));
        // The conditions lie one, two and three levels above the ship but stop at the last one:
        // level 7 gives 8, 9, 10, and level 49 gives 50, 51, 51.
        Assert.Equal(conditions, new[] { ship.requirement.unitLevel, ship.RequirementAdsPriceUnit.unitLevel, ship.requirementGoldPrice.unitLevel });
    }

    [Fact]
    public void ACopiedShipRecordTakesTheUsualPicturesOfItsNewLevel()
    {
        var form = game.Unit(5).Reference!.Serialize();
        form["id"] = "units.ship006";
        form["level"] = 6L;
        form["iconButton"] = "Buttons/golden_6";
        var unit = (ReferenceUnit)new ReferenceUnits().CreateItem(form)!;
        var usual = game.Unit(6).Reference!;
        // Only the button picture was set by hand, so it alone may differ from the usual ones of
        // level 6.
        Assert.Equal((usual.Name, usual.IconSlot, usual.IconHidden, "Buttons/golden_6"), (unit.Name, unit.IconSlot, unit.IconHidden, unit.iconButton));
    }

    [Fact]
    public void APriceInShipsIsPaidInFullOrNotAtAll()
    {
        game.Place(1, 2, 1, 1);
        var price = new ReferencePriceResource { resourceType = ReferenceType.Units, ResourceId = game.Unit(1).ReferenceId, amount = 2 };
        Assert.True(game.Unit(1).Pay(price, game.Player, 1));
        // The two ships are taken from the front, cells 0 and 2. The one left in cell 3 can't pay
        // a price of two, so the second call must fail and leave it there.
        Assert.Equal([0, 2, 0, 1], game.Cells);
        Assert.False(game.Unit(1).Pay(price, game.Player, 1));
        Assert.Equal([0, 2, 0, 1], game.Cells);
    }
}
