using Vrex.UI;

namespace Farm.Tests;

public class TutorialTests : GardenTest
{
    /// <summary>Path of the panel that shows the hints.</summary>
    const string Hint = "Hint/Stage/Panel";

    /// <summary>Number of the current tutorial step.</summary>
    long Step => game.Farm.Tutorial.Step;

    /// <summary>Text of the visible hint, or an empty text.</summary>
    static string HintText => Shows(Hint) ? TextOf(Hint + "/Text") : "";

    [Theory, InlineData(false), InlineData(true)]
    public void FollowingTheHintsLeadsToTheSecondSeasonDespiteCrashes(bool crashes)
    {
        var player = new TutorialPlayer();
        var furthest = Step;
        var began = Clock.Now;
        while (game.Farm.FirstSeason || CurrentPage != Page.Base)
        {
            Assert.True(Clock.Now - began < TimeSpan.FromHours(1), $"Stuck at step {Step} on {CurrentPage}: \"{HintText}\"");
            player.Act();
            if (Step <= furthest) continue;
            furthest = Step;
            if (crashes) CrashAtOnce();
        }
        TestContext.Current.TestOutputHelper!.WriteLine($"{Clock.Now - began}, {game.Seeds.Value} seeds");
        Assert.True(game.Farm.Tutorial.IsCompleted);
        Assert.InRange(game.Seeds.Value, 1, double.MaxValue);
        Play.Wait(3);
        Assert.Equal("", HintText);
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void TheStepsAreNamedInTheirOrder() =>
        Assert.Equal(Enum.GetNames<TutorialStep>()[..^1].Select(name => "tutorial." + name), game.Farm.Tutorial.Reference!.steps.items.Select(step => step.Id), StringComparer.OrdinalIgnoreCase);

    [Fact]
    public void TheTutorialContinuesIfThePlayerHasMorePlotsThanRequired()
    {
        game.Plant(0);
        game.Plant(1);
        Play.Until(() => Step == 1);
        Assert.Equal("Tap the free plot and plant something", HintText);
        Play.Wait(1.5);
        Assert.Equal("Tap your plants until you have 20 gold", HintText);
    }

    [Fact]
    public void EscapeDuringTheTutorialHighlightsTheCloseButton()
    {
        Tell(Message.RequestPage, Page.Settings);
        Play.Wait(0.5);
        Play.Strike(Key.Escape);
        Play.Wait(0.1);
        Assert.Equal(Page.Settings, CurrentPage);
        Assert.InRange(Find("Settings/Stage/Panel/Close").Transform.LocalScale.X, 1.1f, 2);
    }

    [Fact]
    public void APlayerWhoLeftPlantingModeTooEarlyIsToldToOpenItAgain()
    {
        game.Plant(0);
        game.GoToStep(3);
        Play.Until(() => HintText == "Tap “Plant”" && Shows("CornerLeft/Mode"));
        Play.Wait(0.4);
        Tap("CornerLeft/Mode");
        Assert.Equal((3, "Tap the plot until it has 4 seedlings"), (Step, HintText));
    }

    [Theory]
    [InlineData(TutorialStep.SaveForPlot, Page.Plant, 50, "Tap “Done” to go back")]
    [InlineData(TutorialStep.SecondPlot, Page.Plant, 1000, "Tap “Done” to go back")]
    [InlineData(TutorialStep.SecondPlot, Page.Base, 50, "Save 80 gold for a second plot")]
    [InlineData(TutorialStep.SaveForShop, Page.Plant, 50, "Tap “Done” to go back")]
    [InlineData(TutorialStep.OpenShop, Page.Plant, 1000, "Tap “Done” to go back")]
    [InlineData(TutorialStep.OpenShop, Page.Base, 50, "Save 400 gold for the shop")]
    [InlineData(TutorialStep.Automate, Page.Base, 50, "Save 400 gold for the shop")]
    [InlineData(TutorialStep.Automate, Page.Base, 1000, "Open the shop")]
    [InlineData(TutorialStep.Automate, Page.Shop, 50, "Save 400 gold for the shop")]
    [InlineData(TutorialStep.Automate, Page.Shop, 1000, "Buy automation for your first plot")]
    [InlineData(TutorialStep.SaveForThird, Page.Plant, 1000, "Tap “Done” to go back")]
    [InlineData(TutorialStep.SaveForFourth, Page.Plant, 50, "Plant more seedlings and save 18.0k gold")]
    [InlineData(TutorialStep.SaveForFourth, Page.Plant, 1, "Tap “Done” to go back")]
    [InlineData(TutorialStep.SixPlots, Page.Plant, 1000, "Tap “Done” to go back")]
    [InlineData(TutorialStep.SixPlots, Page.Base, 1000, "Plant 6 plots to open the market")]
    [InlineData(TutorialStep.SixPlots, Page.Base, 1000, "", true)]
    public void AHintOnlyAsksForWhatThePlayerCanDoOnThePage(TutorialStep step, Page page, double gold, string hint, bool sunShines = false)
    {
        game.Plant(0);
        game.Gold.Set(gold);
        game.GoToStep((long)step);
        if (sunShines) game.Weather("sun").Activate();
        Return();
        Request(page);
        Play.Wait(4);
        Assert.Equal((step, hint), (game.Farm.TutorialStep, HintText));
        // The sun sets.
        FarmGame.Jump(60);
        Play.Wait(2);
        Assert.NotEqual("", HintText);
    }

    [Fact]
    public void AHintFollowsThePlayersGoldAndPlots()
    {
        // The second plot has cost the gold for the seedlings.
        game.Plant(0);
        game.Plant(1);
        game.Gold.Set(0);
        game.GoToStep((long)TutorialStep.Sow);
        Play.Until(() => HintText == "Tap your plants until you have 20 gold");
        game.Gold.Set(20);
        Play.Until(() => HintText == "Tap “Plant”");
        Request(Page.Plant);
        Play.Until(() => HintText == "Tap the plot until it has 4 seedlings");
        game.Gold.Set(0);
        Play.Until(() => HintText == "Tap “Done” to go back");

        // Nobody needs to save for a plot that he has.
        game.Plant(2);
        Request(Page.Base);
        game.GoToStep((long)TutorialStep.SaveForThird);
        Play.Until(() => game.Farm.TutorialStep == TutorialStep.Sun);

        // A player who never called the sun has gone to the market on his own.
        game.EndSeason();
        Play.Until(() => HintText == "Tap the free plot and plant something");
    }

    [Theory]
    [InlineData(TutorialStep.Market, Page.Base), InlineData(TutorialStep.SaveForFourth, Page.Plant), InlineData(TutorialStep.Automate, Page.Shop), InlineData(TutorialStep.Harvest, Page.Harvest)]
    public void AHintCoversNoButtonAndNoTitle(TutorialStep step, Page page)
    {
        game.GoToStep((long)step);
        Request(page);
        Play.Wait(4);
        foreach (var (width, height) in new[] { (360, 800), (450, 800), (600, 800), (1024, 768), (1280, 800), (1920, 820) })
        {
            Resize(width, height);
            Part<WindowTutorial>("Hint").ShowStep();
            Play.Wait(1);
            var (hint, disc) = (AreaOf(Thing(Hint)), AreaOf(Thing(Hint + "/Disc")));
            var others = Scene.FindComponents<Button>().Select(button => button.Object).Append(Thing("Shop/Stage/Panel/Title")).Where(thing => thing.ActiveInScene);
            Assert.DoesNotContain(others, thing => AreaOf(thing) is var area && (Overlap(area, hint) || Overlap(area, disc)));
        }
    }

    [Fact]
    public void SpendingTheSavedGoldShowsTheSameHintAgain()
    {
        game.Plant(0);
        game.Gold.Set(80);
        game.GoToStep(6);
        Play.Until(() => HintText != "");
        game.Gold.Set(79);
        Play.Wait(0.3);
        Assert.Equal("", HintText);
        Play.Wait(1.4);
        for (var look = 0; look < 6; look++, Play.Wait(0.5)) Assert.Equal((6, "Plant your second plot"), (Step, HintText));
    }

    [Fact]
    public void AfterTheFirstAutomationNoHintIsShownInTheShop()
    {
        game.Plant(0);
        game.GoToStep(9);
        Request(Page.Shop);
        Play.Until(() => HintText != "");
        game.Grant("automation.0");
        Play.Wait(3);
        Assert.Equal((10, ""), (Step, HintText));
        Request(Page.Base);
        Play.Until(() => HintText.Contains("cloud"));
        Return();
        Play.Until(() => HintText != "");
        Tap("CornerRight/Shop/Button");
        Assert.Equal("", HintText);
    }

    [Fact]
    public void TheTutorialLeadsToTheMarketAndLaterHarvestsHaveTheirOwnHint()
    {
        game.Plant(0);
        game.Farm.Reference.timeMarketOpens.Update(game.Player);
        game.GoToStep(15);
        Play.Wait(5);
        Assert.Equal("", HintText);
        FarmGame.Jump(game.Farm.Reference.timeMarketOpens.seconds);
        while (game.Farm.CalculateSeeds() < 9) game.Farm.AddGold(1e6);
        Play.Wait(5);
        Assert.Equal("", HintText);
        while (game.Farm.CalculateSeeds() < 10) game.Farm.AddGold(1e6);
        Play.Until(() => HintText == "Sell your harvest at the market");
        game.GoToStep();
        Return();
        Play.Wait(3);
        Assert.Equal("", HintText);
        Part<WindowMarket>("Market").ToHarvest();
        Play.Until(() => HintText == "Harvest time! Load the cart");
    }

    [Fact]
    public void TheLabelThatSizesTheHintPanelHasTheTextOfTheHint()
    {
        var sizer = Part<WindowTutorial>("Hint").textSize = new SceneObject("Sizer").Add<Label>();
        game.Plant(0);
        Play.Until(() => HintText.Contains("20 gold"));
        Assert.Equal(HintText, sizer.Text);
    }

    /// <summary>Returns the lower left and the upper right corner of an object in the window.</summary>
    static (Vector2 Min, Vector2 Max) AreaOf(SceneObject thing)
    {
        var (middle, half) = (Play.MiddleOf(thing), thing.Transform.Size * new Vector2(thing.Transform.WorldScale.X, thing.Transform.WorldScale.Y) / 2);
        return (middle - half, middle + half);
    }

    static bool Overlap((Vector2 Min, Vector2 Max) one, (Vector2 Min, Vector2 Max) other) =>
        one.Min.X < other.Max.X && other.Min.X < one.Max.X && one.Min.Y < other.Max.Y && other.Min.Y < one.Max.Y;

    /// <summary>Restarts the game without saving, one frame after the player has reached a step.</summary>
    void CrashAtOnce()
    {
        Play.Frames(1);
        Crash();
    }

    /// <summary>Simulated player who knows only what is on the screen. He reads the hint and presses the button that it names.</summary>
    sealed class TutorialPlayer
    {
        /// <summary>Buttons that he presses to close or continue other windows.</summary>
        static readonly string[] otherButtons =
        [
            "Market/Stage/Panel/Action", "NextSeason/Stage/Panel/Action", "SunResult/Stage/Panel/Action", "BonusCloud/Stage/Panel/Action",
            "BonusSun/Stage/Panel/Action", "SiloReceived/Stage/Panel/Unwrap", "RateUs/Panel/Later", "Shop/Stage/Panel/Close",
        ];

        /// <summary>Buttons that a hint can name, each with the words that stand for it.</summary>
        static readonly (string Word, string Button)[] namedButtons =
        [
            ("“Plant”", "CornerLeft/Mode"), ("“Done”", "CornerLeft/Mode"), ("Open the shop", "CornerRight/Shop/Button"), ("cloud", "Cloud/Place/Button"),
            ("Tap the sun", "Sun/Button"), ("Sell your harvest at the market", "CornerLeft/Market"),
        ];

        int turn;

        /// <summary>Text of the hint, or an empty text while it only praises.</summary>
        static string Instruction => Part<Image>(Hint + "/Disc/Icon").Picture == Part<WindowTutorial>("Hint").praising ? "" : HintText;
        static bool IsPlanting => TextOf("CornerLeft/Mode/Label") == "Done";

        /// <summary>Does the next thing that the screen asks for.</summary>
        public void Act()
        {
            RunningGame.Wait(0.3);
            if (FullScreenCover.IsShown) return;
            if (Shows("PickPlant")) Pick();
            else if (Instruction.Contains("automation")) Automate();
            else if (!otherButtons.Any(Press) && !namedButtons.Any(name => Instruction.Contains(name.Word) && Press(name.Button))) Work();
        }

        /// <summary>Chooses the first plant.</summary>
        static void Pick() => Play.Tap(Play.MiddleOf(Thing("PickPlant/Stage/Panel/Cards").Transform.Children[0].Object));

        /// <summary>Buys the first offer in the shop. Opens the shop first if it is closed.</summary>
        static void Automate()
        {
            if (!Press("Shop/Stage/Panel/Home/Cards/Item_0/Buy")) Press("CornerRight/Shop/Button");
        }

        /// <summary>Taps the plots. If the hint asks for more seedlings, he uses planting mode from time to time.</summary>
        void Work()
        {
            var sows = Instruction.Contains("until it has") || (Instruction.Contains("Sow more") || Instruction.Contains("plots to open")) && turn++ % 40 < 2;
            if (sows != IsPlanting && Instruction != "") Press("CornerLeft/Mode");
            else if (sows || !IsPlanting) TapPlots();
        }

        /// <summary>Taps each plot that has gold or, if the hint asks for plants, a plus sign.</summary>
        static void TapPlots()
        {
            var plants = Instruction.Contains("plant something") || Instruction.StartsWith("Plant") || Instruction.Contains("Sow more");
            for (var plot = 8; plot >= 0 && !Shows("PickPlant"); plot--)
            {
                var slot = Slot(plot);
                var calls = slot.emptyGO.Active ? plants && slot.signpost.plus.Active : slot.incomeTag.ActiveInScene || !slot.normalGO.Active;
                if (calls && Play.CanTap(slot.Object)) Play.Tap(PlaceOf(plot));
            }
        }

        /// <summary>Taps a button. Returns whether it was visible and not covered.</summary>
        static bool Press(string path)
        {
            if (Play.Find(Root).Find(path) is not { ActiveInScene: true } button || !Play.CanTap(button)) return false;
            Tap(path);
            return true;
        }
    }
}
