using static Traffic.Tests.TrafficGame;

namespace Traffic.Tests;

public sealed class GarageTests : IDisposable
{
    const string Buy = Garage + "Sheet/Buttons/Buy", Colors = Garage + "Sheet/Head/Colors";

    readonly TrafficGame game = new();

    public GarageTests() => Tap(Menu + "Left/Garage");

    public void Dispose() => game.Dispose();

    static int Owned => Units.Vehicles.Count(vehicle => vehicle.Bought);
    static string Card(string name) => Scene.FindComponents<ItemUnitTraffic>().Single(card => card.DataUnit!.ReferenceId == "units." + name).Object.Path[Root.Length..];

    [Fact]
    public void ADoubleClickBuysOnlyOneVehicleWhichIsSelectedAndSaved()
    {
        game.Money.Set(324);
        Assert.False(Find(Buy).Get<Button>()!.Interactable);
        game.Money.Set(1000);
        Play.Tap(Root + Buy);
        Play.Tap(Root + Buy);
        Play.Wait(4);
        var bought = Units.Current!.Reference!;
        Assert.Equal((2, 675, "423"), (Owned, game.Money.Value, TextOf(Buy + "/Price/Amount")));
        Assert.Equal(bought.Prefab, "Prefabs/Vehicles/" + Car.Model!.Object.Name);
        game.Crash();
        Assert.Equal((bought.Id, 675, 423), (Units.Current!.ReferenceId, game.Money.Value, Units.Reference.Price.GetAmount(game.Player, 1)));
        Assert.NotEqual("units.cab", bought.Id);
    }

    [Theory, InlineData(324, false), InlineData(325, true)]
    public void TheGarageReopensOnTheLastTabUnlessAVehicleIsAffordable(double money, bool showsBuy)
    {
        Tap(Garage + "Sheet/Tabs/Videos");
        Play.Strike(Key.Escape);
        game.Money.Set(money);
        Tap(Menu + "Left/Garage");
        Assert.Equal(showsBuy, Shows(Buy));
    }

    [Fact]
    public void LeavingTheGarageDuringTheRandomChoiceCostsNothing()
    {
        game.Money.Set(1000);
        Tap(Buy);
        Play.Strike(Key.Escape);
        Play.Wait(4);
        Assert.Equal((1, 1000, Page.Base), (Owned, game.Money.Value, CurrentPage));
        Assert.Same(Car.Camera!.Camera, Camera.Main);
    }

    [Fact]
    public void TheLastVehicleIsBoughtWithoutARandomChoice()
    {
        var offered = Units.Vehicles.Where(vehicle => vehicle.IsOffered(PageUnlock.Buy)).ToList();
        foreach (var vehicle in offered.SkipLast(1)) vehicle.SetBought(true);
        game.Money.Set(Units.Reference!.Price.GetAmount(game.Player, 1));
        Play.Tap(Root + Buy);
        Assert.Equal((offered[^1].ReferenceId, false), (Units.Current!.ReferenceId, Units.ReadyToBuy));
        Assert.Null(Scene.Find(Root + Buy));
    }

    [Fact]
    public void ALockedVehicleIsShownButNotSelected()
    {
        Tap(Card("bus"));
        Assert.Equal(("units.cab", "Beach Bus", "bus"), (Units.Current!.ReferenceId, TextOf(Garage + "Sheet/Head/Name"), Scene.FindComponent<Showroom>()!.Model!.Object.Name));
        Assert.Null(Scene.Find(Root + Colors));
    }

    [Fact]
    public void WatchedVideosUnlockAVehicle()
    {
        Tap(Garage + "Sheet/Tabs/Videos");
        Assert.Null(Scene.Find(Root + Buy));
        Assert.Equal("Bubble Bath", TextOf(Card("duck") + "/Name"));
        Assert.True(Shows(Card("duck") + "/Name"));
        foreach (var (watched, left) in new[] { (true, "×2"), (false, "×1"), (true, "×1") })
        {
            Assert.Equal((left, 1), (TextOf(Card("duck") + "/Videos/Label"), Owned));
            Tap(Card("duck"));
            game.Ads.End!(watched);
        }
        Assert.Equal("units.duck", Units.Current!.ReferenceId);
        Assert.Null(Scene.Find(Root + Card("duck") + "/Videos"));

        Assert.Equal("Watch videos to unlock these vehicles", TextOf(Garage + "Sheet/Tabs/Videos/On/Note"));
        foreach (var vehicle in Units.Vehicles.Where(vehicle => vehicle.IsOffered(PageUnlock.Ads)).ToList()) vehicle.SetBought(true);
        Assert.Equal("You’ve got them all!", TextOf(Garage + "Sheet/Tabs/Videos/On/Note"));
    }

    [Fact]
    public void AColourIsUnlockedByAWatchedVideoAndSavedWithItsVehicle()
    {
        foreach (var (color, watched) in new[] { ("green", false), ("pink", true) })
        {
            Tap($"{Colors}/colors.{color}/Tile");
            game.Ads.End!(watched);
            Play.Frames(2);
        }
        Assert.Same(Resources.Load<Picture>("Models/Vehicles/cab:#ff6a8f:inked"), Scene.Find(Root + Card("cab") + "/Icon")!.Get<Image>()!.Picture);
        Assert.Empty(game.Complaints);
        game.Crash();
        var paints = Units.Current!.Colors;
        Assert.Equal(["colors.yellow", "colors.pink"], paints.Paints.Where(paint => paint.Bought).Select(paint => paint.ReferenceId));
        Assert.Equal(("colors.pink", paints.Current!.Reference!.Color), (paints.Current.ReferenceId, Car.Model!.body.Material.Color));
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void AColourRecordThatNamesNoColourIsWhite()
    {
        var paint = (ReferenceColorTraffic)Units.Current!.Reference!.Colors.CreateItem(new() { ["id"] = "colors.new" })!;
        Assert.Equal((Color.White, Color.White, "colors.new.name"), (paint.Color, paint.Material.Color, paint.name));
    }

    [Fact]
    public void TheFirstVehicleIsOwnedEvenIfTheSaveSaysOtherwise()
    {
        Units.Current!.SetBought(false);
        Units.Current = Units.Vehicles.Last();
        game.Return();
        Assert.Equal(("units.cab", 1), (Units.Current!.ReferenceId, Owned));
    }

    [Fact]
    public void AColourWhoseRecordIsGoneIsNeitherUsedNorOffered()
    {
        Units.Current!.Colors.Paints.Last().Buy();
        game.ReturnWithLostRecord("colors.green");
        Tap(Menu + "Left/Garage");
        Assert.Equal(("colors.yellow", 5), (Units.Current!.Colors.Current!.ReferenceId, Scene.FindComponents<ItemColorTraffic>().Count));
    }
}
