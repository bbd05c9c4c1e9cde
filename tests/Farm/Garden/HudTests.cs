/*
 * Checks which buttons and displays the tutorial reveals, which page each button requests, and how
 * planting mode, badges, labels and flying pictures behave. The tests work on the screen that the
 * base class opens: they tap or send messages, wait for the animation and read what is shown.
 * Nearly all finish the tutorial first, since most of these buttons are hidden until then; the
 * first test instead walks through the steps and compares the screen with the table of unlocks.
 */
namespace Farm.Tests;

/// <summary>Tests the buttons in the corners and the resource bar.</summary>
public class HudTests : GardenTest
{
    /// <summary>Buttons and displays, each with the tutorial step that unlocks it.</summary>
    static readonly (string Path, int FromStep)[] unlocks =
    [
        ("CornerRight/Settings", 0), ("CornerLeft/Mode", 2), ("CornerRight/Shop/Button", 8), ("ResourceBar/Seeds", 8), ("ResourceBar/Plants", 8),
        ("ResourceBar/Gold/Income", 10), ("CornerLeft/Market", 11), ("CornerRight/Crops/Button", 11),
        ("CornerRight/Daily/Button", 13), ("CornerRight/Quests/Button", 13), ("CornerRight/Chain/Button", 13),
    ];

    [Fact]
    public void TheTutorialUnlocksTheSameButtonsWithAndWithoutARestart()
    {
        // The steps must rise, because GoToStep only moves forward and one game serves the whole
        // loop. The values lie on both sides of the thresholds: step 7 shows two entries, step 8
        // adds the shop, the seeds and the plants.
        foreach (var step in new[] { 1, 2, 7, 8, 9, 10, 11, 12, 13 })
        {
            var expected = unlocks.Where(unlock => unlock.FromStep <= step).ToList();
            game.GoToStep(step);
            Play.Wait(2);
            Assert.Equal(expected, unlocks.Where(unlock => Shows(unlock.Path)));
            // Saves and restarts, so the same buttons must now come from the saved step rather
            // than from the messages of the tutorial.
            Return();
            Assert.Equal(expected, unlocks.Where(unlock => Shows(unlock.Path)));
        }
    }

    [Fact]
    public void EachButtonRequestsItsPageButNotWhileTheBonusOfANewSeasonIsShown()
    {
        (string Path, object[] Request)[] buttons =
        [
            ("CornerRight/Shop/Button", [Page.Shop]), ("CornerRight/Crops/Button", [Page.Crops]), ("CornerRight/Daily/Button", [Page.DailyBonus]),
            ("CornerRight/Quests/Button", [Page.Quests]), ("CornerRight/Chain/Button", [Page.Chain]), ("CornerRight/Settings", [Page.Settings]),
            ("CornerLeft/Market", [Page.Market, true]), ("ResourceBar/Rank", [Page.Stat]), ("ResourceBar/Seeds", [Page.SeedsInfo]),
            ("ResourceBar/Plants", [Page.Crops, 0]), ("ResourceBar/Gems", [Page.Shop, 4]),
        ];
        Graduate();
        // The gems are hidden at first, so experience is added before the loop taps them. 150
        // points give rank 2 with a quarter of the bar filled.
        Assert.False(Shows("ResourceBar/Gems"));
        game.Farm.Experience.Increment(150);
        Play.Wait(0.5);
        Assert.Equal(("2", 0.25f), (TextOf("ResourceBar/Rank/Badge/Level"), Part<Image>("ResourceBar/Rank/Progress").Amount));
        var requests = Listen(Message.RequestPage);
        foreach (var (path, request) in buttons)
        {
            Tap(path);
            // Read before the return to the base page, so that the last request is the one the
            // button has made. The parameters must match in full, such as the 4 that the gems add
            // to the shop.
            Assert.Equal(request, requests()[^1]);
            Request(Page.Base);
        }
        Request(Page.NextSeasonBonus);
        Tap("ResourceBar/Seeds");
        Assert.Equal(Page.NextSeasonBonus, CurrentPage);
    }

    [Fact]
    public void PlantingModeEndsHoweverItsPageIsLeft()
    {
        // Planting shows in three signs: seeds on the plot, dusk over the garden, and the shop
        // button pushed out beyond the right edge of the window.
        static (bool, bool, bool) Planting() =>
            (Shows("Garden/Plots/Slot_0/Seeds"), Shows("Garden/Dusk"), Play.MiddleOf(Thing("CornerRight/Shop/Button")).X > Display.Size.X);

        Graduate();
        game.Plant(0);
        // Three ways out: the same button again, the Escape key, and a button that leads to
        // another page.
        foreach (var leave in new Action[] { () => Tap("CornerLeft/Mode"), () => Play.Strike(Key.Escape), () => Tap("ResourceBar/Seeds") })
        {
            Tap("CornerLeft/Mode");
            Assert.Equal((true, true, true), Planting());
            leave();
            Play.Wait(0.4);
            Assert.Equal((false, false, false), Planting());
        }
    }

    [Fact]
    public void ADoubleClickOnPlantBeginsPlantingAndTheNextClickEndsIt()
    {
        Graduate();
        Play.MoveTo(Play.MiddleOf(Thing("CornerLeft/Mode")));
        Play.Wait(1);
        // The second click comes 0.1 seconds after the first and must not end the mode that the
        // first began. After a pause of 0.4 seconds, a click counts as a new one and ends it.
        foreach (var pause in new[] { 0.1, 0.4 })
        {
            Play.Click();
            Play.Wait(pause);
        }
        Assert.Equal(Page.Plant, CurrentPage);
        Play.Click();
        Assert.Equal(Page.Base, CurrentPage);
    }

    [Fact]
    public void ABadgeStaysUntilItsButtonIsPressed()
    {
        // Badges are shown and hidden by their scale: 0 is gone, 1 is full size.
        static float Badge(string button) => Thing($"CornerRight/{button}/Button/Badge").Transform.LocalScale.X;

        Graduate();
        Tell(Message.ShopNotification);
        // Pressed right after the news, when the badge may still be growing; a second later it
        // must be gone and not have grown on.
        Tap("CornerRight/Shop/Button");
        Request(Page.Base);
        Play.Wait(1);
        Assert.Equal(0, Badge("Shop"));

        foreach (var news in new[] { Message.ShopNotification, Message.QuestsNotification, Message.ChainRewardReady }) Tell(news);
        Play.Wait(1);
        Tap("CornerRight/Quests/Button");
        Request(Page.Base);
        // Only the pressed button loses its badge. The one for the chain also goes without a
        // press, when the chain is remade.
        Assert.Equal((1, 0, 1), (Badge("Shop"), Badge("Quests"), Badge("Chain")));
        Tell(Message.RemakeChain);
        Play.Wait(0.4);
        Assert.Equal(0, Badge("Chain"));

        game.Farm.LootBoxes.AddLootBoxes(3);
        // Three boxes alone do not bring up the badge; it appears with its number once the garden
        // is filled.
        Assert.False(Shows("CornerRight/Crops/Button/Badge"));
        FillGarden();
        Assert.Equal(("3", true), (TextOf("CornerRight/Crops/Button/Badge/Label"), Shows("CornerRight/Crops/Button/Badge")));
    }

    [Fact]
    public void TheResourceBarShowsIncomeSeedsAndPlantsAndFollowsTheLanguage()
    {
        Graduate();
        var plot = game.Plant(0, seeds: 8, automated: true);
        // The label shows 2, without the fraction.
        game.Seeds.Set(2.5);
        game.Card("moonTree").ForceUnlock();
        Assert.Equal($"{game.Farm.OpenedPlants}/{game.Farm.Plants.Cards.Count}", TextOf("ResourceBar/Plants/Value"));
        Assert.Equal(("2", $"{Math.Round(plot.IncomePerSecond)}/s"), (TextOf("ResourceBar/Seeds/Value"), TextOf("ResourceBar/Gold/Income")));
        game.Weather("rain").Activate();
        // The income is read again after the rain has begun, and the label must match it without a
        // wait.
        Assert.Equal($"{Math.Round(plot.IncomePerSecond)}/s", TextOf("ResourceBar/Gold/Income"));
        Assert.Empty(Languages.LabelsLeftBehind(() =>
        {
            // Goes through planting mode and its count, so that their labels take part in the
            // check as well.
            Tap("CornerLeft/Mode");
            Tap("CornerLeft/Count");
            Tap("CornerLeft/Count");
        }));
    }

    [Fact]
    public void StarsAndSeedsFlyToTheResourceBarAndDisappear()
    {
        static int Images() => Thing("ResourceBar").GetAllBelow<Image>().Count;

        Graduate();
        var before = Images();
        Slot(4).SpawnExp();
        Tell(Message.SeedsAnimation);
        // The stars and the seeds together add six pictures below the resource bar. After 1.5
        // seconds the count must be back where it was, or each flight would leave objects behind.
        Assert.Equal(before + 6, Images());
        Play.Wait(1.5);
        Assert.Equal(before, Images());
        Assert.Empty(game.Complaints);
    }
}
