using Vrex.UI;

namespace Farm.Tests;

public class TutorialTests : GardenTest
{
    const string Hint = "Hint/Panel";

    long Step => game.Farm.Tutorial.Step;
    static string Said => Shows(Hint) ? TextOf(Hint + "/Text") : "";

    [Theory, InlineData(false), InlineData(true)]
    public void ANewcomerWhoDoesWhatTheScreenSaysReachesTheSecondSeason(bool crashes)
    {
        var newcomer = new Newcomer();
        var furthest = Step;
        var began = Clock.Now;
        while (game.Farm.FirstSeason || CurrentPage != Page.Base)
        {
            Assert.True(Clock.Now - began < TimeSpan.FromHours(1), $"Stuck at step {Step} on {CurrentPage}: \"{Said}\"");
            newcomer.Act();
            if (Step <= furthest) continue;
            furthest = Step;
            if (crashes) CrashAtOnce();
        }
        TestContext.Current.TestOutputHelper!.WriteLine($"{Clock.Now - began}, {game.Seeds.Value} seeds");
        Assert.True(game.Farm.Tutorial.IsCompleted);
        Assert.InRange(game.Seeds.Value, 1, double.MaxValue);
        Play.Wait(3);
        Assert.Equal("", Said);
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void AQuickPlayerMayHaveMorePlotsThanAreAskedFor()
    {
        game.Plant(0);
        game.Plant(1);
        Play.Until(() => Step == 1);
        Assert.Equal("Tap the free plot and plant something", Said);
        Play.Wait(1.5);
        Assert.Equal("Tap your plants until you have 20 gold", Said);
    }

    [Fact]
    public void WhoPutsTheCanAwayTooSoonIsToldToTakeItAgain()
    {
        game.Plant(0);
        game.GoToStep(3);
        Play.Until(() => Said == "Tap \"Plant\"" && Shows("CornerLeft/Mode"));
        Play.Wait(0.4);
        Tap("CornerLeft/Mode");
        Assert.Equal((3, "Tap the plot until it has 4 seedlings"), (Step, Said));
    }

    [Fact]
    public void GoldSpentOnTheWayBringsTheSameHintOnceMore()
    {
        game.Plant(0);
        game.Gold.Set(80);
        game.GoToStep(6);
        Play.Until(() => Said != "");
        game.Gold.Set(79);
        Play.Wait(0.3);
        Assert.Equal("", Said);
        Play.Wait(1.4);
        for (var look = 0; look < 6; look++, Play.Wait(0.5)) Assert.Equal((6, "Plant your second plot"), (Step, Said));
    }

    [Fact]
    public void OnceTheShopIsLearntTheHintStaysOutOfIt()
    {
        game.Plant(0);
        game.GoToStep(9);
        Request(Page.Shop);
        Play.Until(() => Said != "");
        game.Grant("automation.0");
        Play.Wait(3);
        Assert.Equal((10, ""), (Step, Said));
        Request(Page.Base);
        Play.Until(() => Said.Contains("cloud"));
        Return();
        Play.Until(() => Said != "");
        Tap("CornerRight/Shop/Button");
        Assert.Equal("", Said);
    }

    [Fact]
    public void WhoLeavesTheMarketIsSentBackAndLaterHarvestsHaveTheirOwnHint()
    {
        game.Plant(0);
        game.GoToStep(16);
        Play.Until(() => Said == "Sell your harvest at the market");
        game.GoToStep();
        Return();
        Play.Wait(3);
        Assert.Equal("", Said);
        Part<WindowMarket>("Market").ToHarvest();
        Play.Until(() => Said == "Harvest time! Load the cart");
    }

    [Fact]
    public void ALabelThatSizesThePanelGetsTheSameWords()
    {
        var sizer = Part<WindowTutorial>("Hint").textSize = new SceneObject("Sizer").Add<Label>();
        game.Plant(0);
        Play.Until(() => Said.Contains("20 gold"));
        Assert.Equal(Said, sizer.Text);
    }

    /// <summary>The game is killed a frame after the step: only what was saved for it counts.</summary>
    void CrashAtOnce()
    {
        Play.Frames(1);
        Crash();
    }

    /// <summary>Knows nothing but what is on the screen: he reads the hint, and presses what it names.</summary>
    sealed class Newcomer
    {
        /// <summary>The button that he presses in a window that he has no errand in.</summary>
        static readonly string[] waysOn =
        [
            "Market/Stage/Panel/Action", "NextSeason/Stage/Panel/Action", "SunResult/Stage/Panel/Action", "BonusCloud/Stage/Panel/Action",
            "BonusSun/Stage/Panel/Action", "SiloReceived/Stage/Panel/Unwrap", "RateUs/Panel/Later", "Shop/Stage/Panel/Close",
        ];

        static readonly (string Word, string Button)[] named =
        [
            ("\"Plant\"", "CornerLeft/Mode"), ("\"Done\"", "CornerLeft/Mode"), ("Open the shop", "CornerRight/Shop/Button"), ("cloud", "Cloud/Place/Button"),
            ("Tap the sun", "Sun/Button"), ("Sell your harvest at the market", "CornerLeft/Market"),
        ];

        int turn;

        /// <summary>A hint that praises asks for nothing.</summary>
        static string Asked => Part<Image>(Hint + "/Disc/Icon").Picture == Part<WindowTutorial>("Hint").praising ? "" : Said;
        static bool IsPlanting => TextOf("CornerLeft/Mode/Label") == "Done";

        public void Act()
        {
            RunningGame.Wait(0.3);
            if (FullScreenCover.IsShown) return;
            if (Shows("PickPlant")) Pick();
            else if (Asked.Contains("automation")) Automate();
            else if (!waysOn.Any(Press) && !named.Any(name => Asked.Contains(name.Word) && Press(name.Button))) Work();
        }

        static void Pick() => Play.Tap(Play.MiddleOf(Thing("PickPlant/Stage/Panel/Cards").Transform.Children[0].Object));

        static void Automate()
        {
            if (!Press("Shop/Stage/Panel/Home/Cards/Item_0/Buy")) Press("CornerRight/Shop/Button");
        }

        /// <summary>When he is told to sow more, he takes the can now and then.</summary>
        void Work()
        {
            var sows = Asked.Contains("until it has") || (Asked.Contains("Sow more") || Asked.Contains("plots to open")) && turn++ % 40 < 2;
            if (sows != IsPlanting && Asked != "") Press("CornerLeft/Mode");
            else if (sows || !IsPlanting) TapPlots();
        }

        static void TapPlots()
        {
            var plants = Asked.Contains("plant something") || Asked.StartsWith("Plant") || Asked.Contains("Sow more");
            for (var plot = 8; plot >= 0 && !Shows("PickPlant"); plot--)
            {
                var slot = Slot(plot);
                var calls = slot.emptyGO.Active ? plants && slot.signpost.plus.Active : slot.incomeTag.ActiveInScene || !slot.normalGO.Active;
                if (calls && Play.CanTap(slot.Object)) Play.Tap(PlaceOf(plot));
            }
        }

        static bool Press(string path)
        {
            if (Play.Find(Root).Find(path) is not { ActiveInScene: true } button || !Play.CanTap(button)) return false;
            Tap(path);
            return true;
        }
    }
}
