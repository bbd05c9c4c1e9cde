namespace Merge.Tests.Features;

public sealed class WheelTests : IDisposable
{
    const string Column = "Roulette/Column";

    readonly MainPageScene mainPage = new(step: 100);

    public WheelTests() => MainPageScene.Open(Page.Roulette);

    MergeGame Game => mainPage.Game;
    DataLootBox Wheel => Game.Get<DataLootBox>(ReferenceType.LootBox, "roulettes.main");

    public void Dispose() => mainPage.Dispose();

    [Fact]
    public void ASpinIsPaidOnceAndGivesTheRewardAtTheTop()
    {
        Game.Gems.Set(25.0);
        Button[] buttons = [.. new[] { "Ad", "Buy", "Close" }.Select(name => Find($"{Column}/{name}").Get<Button>()!)];
        Tap($"{Column}/Buy");
        Play.Wait(1);
        Assert.DoesNotContain(buttons, button => button.Interactable);
        Tap($"{Column}/Buy");
        Tap($"{Column}/Close");
        MainPageScene.Open(Page.Base);
        Assert.Equal(15, Game.Gems.Value);
        Assert.True(Shows(Column));

        Play.Until(() => Shows("Congratulation"));
        var won = mainPage.Heard(Message.RequestPage).Last().Get<ReferenceRewardWeight>(0)!;
        Assert.Equal(15 + (won.ResourceId == "resources.gems" ? won.amount : 0), Game.Gems.Value);
        Assert.False(Shows(Column));

        Tap("Congratulation/Panel/Exit");
        Assert.All(buttons, button => Assert.True(button.Interactable));
        var place = Wheel.Reference!.rewards.items.IndexOf(won);
        Assert.Equal(45 * place, Find("Roulette/Wheel/Turning").Transform.LocalAngles.Z, 0.1);
    }

    /// <summary>A boost from the wheel extends one that is running.</summary>
    [Theory]
    [InlineData("speed", "Twice as fast, 30:00 left")]
    [InlineData("earning", "Twice the gold, 10:00 left")]
    public void ABoostIsShownWithAllTheTimeThatIsLeft(string prize, string text)
    {
        var won = Wheel.Reference!.rewards.items.Find(reward => reward.Id == $"roulettes.main.{prize}")!;
        for (var i = 0; i < 2; i++) won.Pay(Game.Player, null, 1);
        Request(Page.CongratulationRoulette, Page.Roulette, won);
        Assert.Equal(text, TextOf("Congratulation/Panel/Text"));
    }

    [Fact]
    public void TheGemCounterCannotBeTappedWhileTheWheelTurns()
    {
        var gems = Find("Harbour/Top/Column/Resources/ItemResource [resources.gems]");
        Game.Gems.Set(10.0);
        Play.Wait(1);
        Assert.True(Play.CanTap(gems));

        Tap($"{Column}/Buy");
        Play.Wait(1);
        Assert.False(Play.CanTap(gems));

        Play.Until(() => Shows("Congratulation"));
        Tap("Congratulation/Panel/Exit");
        Assert.True(Play.CanTap(gems));
    }

    /// <summary>Without a ship, a time warp pays nothing. The speed boost already has its longest duration.</summary>
    [Fact]
    public void TheWheelNeverPicksARewardWithoutEffect()
    {
        string[] Prizes() => [.. Enumerable.Range(0, 500).Select(_ => Wheel.GetReward()!.ResourceId).Distinct().Where(prize => prize.StartsWith("time", StringComparison.Ordinal)).Order()];
        for (var i = 0; i < 20; i++) Game.Get<DataTimeBonus>(ReferenceType.TimeBonuses, "timeBonuses.speedboost").Activate();
        Assert.Equal(["timeBonuses.earningboost"], Prizes());
        Game.Place(3);
        Assert.Equal(["timeBonuses.earningboost", "timeWarps.1h", "timeWarps.24h", "timeWarps.4h"], Prizes());
    }

    [Fact]
    public void ACrashDuringASpinStillGivesTheRewardOnce()
    {
        Game.Gems.Set(10.0);
        Tap($"{Column}/Buy");
        Play.Wait(1);
        var owed = Wheel.Reference!.rewards.items.Find(reward => reward.Id == Wheel.Owed)!;
        var before = AmountOf(owed);
        mainPage.Crash();
        Assert.NotEqual(before, AmountOf(owed));
        Assert.Equal("", Wheel.Owed);
        var after = AmountOf(owed);
        mainPage.Crash();
        Assert.Equal(after, AmountOf(owed));
    }

    /// <summary>Earlier versions could owe the pearl, which is gems now, and prizes that the wheel no longer has.</summary>
    [Fact]
    public void AnUpdateDuringASpinStillGivesAPrize()
    {
        Game.Gems.Set(0.0);
        Update("roulettes.main.premium");
        Assert.Equal(10, Game.Gems.Value);
        Update("roulettes.main.moreGems");

        void Update(string owed)
        {
            Game.Save();
            var file = Path.Combine(Game.Folder, "roulettes.json");
            File.WriteAllText(file, File.ReadAllText(file).Replace("\"owed\": \"\"", $"\"owed\": \"{owed}\""));
            Game.Crash();
            MainPageScene.Open(Page.Base);
            Assert.True(Shows("Congratulation"));
        }
    }

    /// <summary>One spin is added every four hours, up to three.</summary>
    [Fact]
    public void SpinsForAnAdRefillWithTime()
    {
        Assert.Equal("3/3", TextOf($"{Column}/Ad/Count/Label"));
        Wheel.CountADS = 0;
        Play.Wait(1.1);
        Assert.Equal("0/3", TextOf($"{Column}/Ad/Count/Label"));
        Assert.StartsWith("Next free spin in 03:59:", TextOf($"{Column}/Timer"));
        Tap($"{Column}/Ad");
        Assert.Empty(Scene.FindComponents<HouseAd>());

        Clock.SetNow(Clock.Now.AddHours(4));
        Play.Wait(1.1);
        Assert.False(Shows($"{Column}/Timer"));
        Tap($"{Column}/Ad");
        MainPageScene.Watch(toItsEnd: false);
        Assert.Equal("1/3", TextOf($"{Column}/Ad/Count/Label"));
        Tap($"{Column}/Ad");
        MainPageScene.Watch(toItsEnd: true);
        Assert.Equal("0/3", TextOf($"{Column}/Ad/Count/Label"));
        Assert.NotEqual("", Wheel.Owed);
    }

    [Fact]
    public void SpinningWithoutEnoughGemsOpensTheGemShop()
    {
        Game.Gems.Set(9.0);
        Tap($"{Column}/Buy");
        Assert.Equal((Page.GemShop, 9), (CurrentPage, Game.Gems.Value));
    }

    /// <summary>Returns the amount that the player has of a reward. Its place in the tuple depends on the type of the reward.</summary>
    (double, double, double) AmountOf(ReferenceRewardWeight reward) => Game.Get<Data>(reward.resourceType, reward.ResourceId) switch
    {
        DataResource resource => (resource.Value, 0, 0),
        DataTimeWarp warp => (0, warp.Count, 0),
        DataTimeBonus bonus => (0, 0, bonus.EndTS),
        _ => default,
    };
}
