namespace Merge.Tests;

/// <summary>Tests the tutorial, in which a hand and two guides lead the player.</summary>
public sealed class TutorialTests : IDisposable
{
    readonly MergeGame game = new(hasScreen: true);

    public TutorialTests() => MergeGame.Enter(guided: true);

    public void Dispose() => game.EndWithoutErrors();

    [Fact]
    public void TheStepsAreNamedInTheirOrder() =>
        Assert.Equal(Enum.GetNames<TutorialStep>().Select(name => "tutorial." + name), game.Tutorial.Reference!.steps.items.Select(step => step.Id), StringComparer.OrdinalIgnoreCase);

    /// <summary>The player may also leave the game after each step (false), or it may crash then (true).</summary>
    [Theory]
    [InlineData(null, 1080)]
    [InlineData(null, 3072)]
    [InlineData(false, 1080)]
    [InlineData(true, 1080)]
    public void FollowingTheHandCompletesTheTutorialDespiteRestartsAndCrashes(bool? crashes, int width)
    {
        Resize(width, 1920);
        var left = new HashSet<long>();
        while (!game.Tutorial.IsCompleted)
        {
            var step = game.Tutorial.Step;
            TutorialPlayer.DoAsShown();
            Assert.True(Clock.Now - Play.Begin < TimeSpan.FromMinutes(12), $"stuck in step {game.Tutorial.Step} with {string.Join(", ", game.Cells)}");
            if (crashes == null || game.Tutorial.Step == step || !left.Add(step)) continue;
            var resumed = game.Tutorial.StepToSave;
            if (crashes == true) game.Save();
            if (crashes == true) game.Crash();
            else game.Return();
            Assert.True(game.Tutorial.Step >= resumed, $"back from step {resumed} to {game.Tutorial.Step}");
        }
        Play.Wait(1);
        Assert.False(Shows("Tutorial/Frame"));
        Assert.Equal(1, game.Get<DataPermanentBonus>(ReferenceType.PermatentBonuses, "permanentBonuses.trackEarning").Grade);
    }

    /// <summary>This must not depend on how long the player thinks between two moves.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(25)]
    public void TheTutorialNeverGoesBackAStepAndAShipAlwaysEarns(double pause)
    {
        for (var moves = 0; !game.Tutorial.IsCompleted; moves++)
        {
            var step = game.Tutorial.Step;
            MergeGame.Wait(pause);
            TutorialPlayer.DoAsShown();
            Assert.InRange(game.Tutorial.Step, step, long.MaxValue);
            Assert.True(step <= 5 || game.Board.EarningInSecond > 0, $"nothing earns in step {step}");
            Assert.True(moves < 120, $"stuck in step {step}");
        }

        Assert.Contains(game.Slots, cell => cell is { IsBusy: true, DataUnit.Reference.Level: 4 });
        Assert.Equal(3, game.Board.Spawns);
    }

    [Fact]
    public void TheFirstTapCompletesASpeechAndTheSecondContinues()
    {
        Play.Until(() => Shows("Tutorial/Speech"));
        Play.Wait(0.4);
        Play.Tap("UI/Windows/Tutorial/Speech/Column/Bubble/Next");
        Assert.Equal((0, "tutorial.greeting".Translate()), (game.Tutorial.Step, TextOf("Tutorial/Speech/Column/Bubble/Label")));
        Play.Wait(0.4);
        Play.Tap("UI/Windows/Tutorial/Speech/Column/Bubble/Next");
        Assert.Equal(1, game.Tutorial.Step);
    }

    /// <summary>The button that buys ships is below the speech.</summary>
    [Fact]
    public void TappingOnAfterASpeechBuysNothing()
    {
        Play.Until(() => Shows("Tutorial/Speech"));
        Play.MoveTo(Play.MiddleOf("FastBuy"));
        for (var end = double.MaxValue; Clock.Time < end; Play.Wait(0.15))
        {
            Play.Click();
            if (end == double.MaxValue && game.Tutorial.Step == 1) end = Clock.Time + 0.7;
        }
        Assert.Equal(100, game.Gold.Value);
    }

    [Fact]
    public void TheFrameStaysAroundAButtonWhileItsWindowOpens()
    {
        game.Gold.Set(1e6);
        game.GoToStep((long)TutorialStep.ShopBuy);
        Tell(Message.RequestPage, Page.Shop);
        var button = Scene.FindComponents<ItemShopUnitMergeGames>()[0].buttonBuy.Transform;
        for (var frame = 0; frame < 30; frame++)
        {
            Play.Frames(1);
            if (Shows("Tutorial/Frame")) Assert.Equal(0, Vector3.Distance(button.PointToWorld(new(button.Area.Center, 0)), Find("Tutorial/Frame").Transform.Position), 1f);
        }
        Assert.True(Shows("Tutorial/Frame"));
    }

    [Fact]
    public void EscapeDuringTheTutorialOnlyHighlightsTheCloseButton()
    {
        game.GoToStep(16);
        Tell(Message.RequestPage, Page.Shop);
        Play.Wait(0.5);
        Play.Strike(Key.Escape);
        Play.Wait(0.1);
        Assert.Equal(Page.Shop, CurrentPage);
        Assert.InRange(Find("Shop/Panel/Close").Transform.LocalScale.X, 1.1f, 2);
    }

    [Fact]
    public void EscapeWhileTheButtonOfANewRankStillGrowsDoesNotKeepItSmall()
    {
        game.GoToStep(16);
        for (var moment = 0.05; moment < 1.4; moment += 0.1)
        {
            Tell(Message.RequestPage, Page.LevelUp, MonoBehaviourBase.RankSystem!.GetRank(1));
            Play.Wait(moment);
            Play.Strike(Key.Escape);
            Play.Wait(2);
            Assert.Equal((moment, Vector3.One), (moment, Find("LevelUp/Column/Exit").Transform.LocalScale));
            Tap("LevelUp/Column/Exit");
            Assert.Equal(Page.Base, CurrentPage);
        }
    }

    [Theory]
    [InlineData(31, Page.CurrencyExchange)]
    [InlineData(32, Page.GemShop)]
    public void AClickOnTheGemsLeavesTheExchangeOnlyAfterItsTutorialStep(long step, Page page)
    {
        game.GoToStep(step);
        Tell(Message.RequestPage, Page.CurrencyExchange);
        Play.Wait(0.5);
        Play.Find("ItemResource [resources.gems]").Get<ItemResource>()!.OnClickButton();
        Assert.Equal(page, CurrentPage);
    }

    /// <summary>There is nothing to press until the ship has delivered its gold.</summary>
    [Theory]
    [InlineData(6)]
    [InlineData(7)]
    public void TheTutorialFramesAShipWithoutAHandUntilItHasEarned(long step)
    {
        game.Place(2);
        game.Cell(0).SetState(UnitState.Busy);
        game.Gold.Set(0.0);
        game.GoToStep(step);
        Play.Wait(0.5);
        Assert.Equal((step, true, false), (game.Tutorial.Step, Shows("Tutorial/Frame"), Shows("Tutorial/Hand")));

        Play.Until(() => Shows("Tutorial/Hand"), 30);
        Assert.Equal(7, game.Tutorial.Step);
    }

    [Fact]
    public void APlayerWhoSpentTheTutorialGoldStillGetsThePearl()
    {
        game.Place(4);
        game.Cell(0).SetState(UnitState.Busy);
        game.GoToStep(30);
        while (game.Tutorial.Step == 30) TutorialPlayer.DoAsShown();

        game.Gold.Set(0.0);
        Play.Wait(0.5);

        Assert.Equal((32, 1), (game.Tutorial.Step, game.Resource("premium").Value));
    }

    /// <summary>Each board is the result of moves that the tutorial did not ask for.</summary>
    [Theory]
    [InlineData(3, "")]
    [InlineData(5, "1out 1out 2")]
    [InlineData(6, "2")]
    [InlineData(7, "1 2 1 3")]
    [InlineData(9, "1out 2 3 1out")]
    [InlineData(11, "1out 2 3 1out")]
    [InlineData(13, "2 3")]
    [InlineData(15, "3out 2out 1")]
    [InlineData(16, "3out 1out 1 2")]
    [InlineData(24, "3out 1out 2 2")]
    [InlineData(29, "4 1out 2out")]
    public void EachTutorialStepCanBeCompletedFromAnUnexpectedBoard(long step, string board)
    {
        game.GoToStep(step);
        var ships = board.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        for (var i = 0; i < ships.Length; i++)
        {
            game.Cell(i).SetUnit(game.Unit(ships[i][0] - '0').ReferenceId, UnitAction.Moved);
            if (ships[i].EndsWith("out")) game.Cell(i).SetState(UnitState.Busy);
        }
        for (var begin = Clock.Time; game.Tutorial.Step == step; TutorialPlayer.DoAsShown())
            Assert.True(Clock.Time - begin < 60, $"stuck with {string.Join(", ", game.Cells)}");

        Assert.InRange(game.Tutorial.Step, step + 1, long.MaxValue);
    }

    [Theory]
    [InlineData(Page.Roulette, "tutorials.roulette")]
    [InlineData(Page.Tournament, "tutorials.tournament")]
    [InlineData(Page.BoostShop, "tutorials.timeWarps")]
    [InlineData(Page.Quests, "tutorials.quests")]
    [InlineData(Page.None, "tutorials.final")]
    public void ASideTutorialRunsOnceAndPausesTheMainTutorial(Page page, string id)
    {
        foreach (var step in new[] { 1, 16, game.Tutorial.Reference!.steps.items.Count })
        {
            game.GoToStep(step);
            Side().Deserealize(new(Side().Serialize()) { ["step"] = 0L });
            Visit(page);
            Assert.Equal(id, Running);
            TutorialPlayer.DoAsShown();
            game.Return();
            Play.Wait(0.5);
            Assert.Equal(page == Page.None, Shows("Tutorial/Speech"));
            if (page != Page.None) Visit(page);
            Assert.Equal((id, 1), (Running, Side().Step));
            TutorialPlayer.DoAsShown();
            Assert.True(Side().IsCompleted);
            Assert.Equal(step, game.Tutorial.Step);
            Visit(page);
            Assert.False(Shows("Tutorial/Speech"));
        }

        DataTutorial Side() => game.Get<DataTutorial>(ReferenceType.Tutorials, id);
    }

    /// <summary>The player need not turn the captain's pages: whoever had time to read a sentence hears the next one at the next visit.</summary>
    [Theory]
    [InlineData(Page.Roulette, "tutorials.roulette", "tutorial.wheel", "tutorial.wheelSpin")]
    [InlineData(Page.Base, "tutorials.final", "tutorial.grown", "tutorial.horizon")]
    public void ASideTutorialRepeatsASentenceOnlyIfThePlayerLeftInTheMiddleOfIt(Page page, string id, string first, string second)
    {
        game.Tutorial.Complete();
        foreach (var (seconds, next) in new[] { (0, first), (5, second), (5, null) })
        {
            Tell(Message.RequestPage, page);
            if (page == Page.Base) Scene.FindComponent<PanelTutorial>()!.ChangeTutorial(id);
            Play.Wait(0.5);
            Assert.True(Shows("Tutorial/Speech"));
            Play.Wait(seconds);
            Request(page == Page.Base ? Page.Shop : Page.Base);
            Assert.False(Shows("Tutorial/Speech"));
            Assert.Equal(next, game.Get<DataTutorial>(ReferenceType.Tutorials, id).CurrentStep?.Id);
        }
    }

    [Theory]
    [InlineData(450, 800)]
    [InlineData(960, 1080)]
    [InlineData(1024, 768)]
    [InlineData(1280, 800)]
    [InlineData(2560, 1080)]
    public void BesideTheHarboursTutorialASpeechCoversNothingThatCanBeReadOrPressed(int width, int height)
    {
        Resize(width, height);
        game.Tutorial.Complete();
        game.Board.IncrementSlots(15 - game.Board.Items.Count);
        foreach (var (page, name) in new[] { (Page.Roulette, "Roulette"), (Page.Tournament, "Tournament"), (Page.BoostShop, "BoostShop"), (Page.Quests, "Quests"), (Page.None, "Harbour") })
        {
            Visit(page);
            Play.Wait(2);
            var window = Find(name);
            var speech = new[] { "Bubble", "Captain" }.Select(part => OnScreen(Find($"Tutorial/Speech/Column/{part}").Transform)).ToArray();
            var buttons = Scene.FindComponents<Button>().Select(button => button.Object).Where(IsOfPage).ToArray();
            var texts = Scene.FindComponents<Label>().Where(label => label.Text != "").Select(label => label.Object).Where(IsOfPage).ToArray();
            Assert.NotEmpty(buttons);
            Assert.All(buttons, button => Assert.True(Play.CanTap(button), button.Path));
            Assert.All([.. buttons, .. texts], thing => Assert.DoesNotContain(speech, part => Overlap(part, OnScreen(thing.Transform))));

            // To make room, nothing is laid out anew: the berths keep their rows, and the pictures their painted sizes.
            var layout = Layout();
            while (Shows("Tutorial/Speech")) TutorialPlayer.DoAsShown();
            Play.Wait(0.5);
            Assert.Equal(layout, Layout());
            Assert.Equal(OnScreen(Find("").Transform), OnScreen(window.Transform));

            (string, Vector2, float)[] Layout() => [.. buttons.Prepend(window).Select(thing => (thing.Path, thing.Transform.Size, thing.Transform.Zoom))];

            bool IsOfPage(SceneObject thing) => thing.Transform.IsBelow(window.Transform) && thing.GetAbove<ScrollView>() == null;
        }

        static (Vector3 Min, Vector3 Max) OnScreen(Transform thing) => (thing.PointToWorld(new(thing.Area.Min, 0)), thing.PointToWorld(new(thing.Area.Max, 0)));

        static bool Overlap((Vector3 Min, Vector3 Max) one, (Vector3 Min, Vector3 Max) other) =>
            one.Min.X < other.Max.X && other.Min.X < one.Max.X && one.Min.Y < other.Max.Y && other.Min.Y < one.Max.Y;
    }

    /// <summary>After a restart, the tutorial shows the way to the exchange again but does not give the gold for it again.</summary>
    [Theory]
    [InlineData(21, "gems", 3)]
    [InlineData(27, "gems", 3)]
    [InlineData(31, "gold", 10_000)]
    public void ATutorialStepGivesItsResourcesOnceEvenAfterARestart(long step, string resource, double amount)
    {
        game.GoToStep(step - 1);
        var before = game.Resource(resource).Value;
        for (var i = 0; i < 2; i++)
        {
            Tell(Message.RequestPage, Page.Shop);
            game.GoToStep(step);
            Play.Wait(0.2);
            Assert.Equal(before + amount, game.Resource(resource).Value);
            game.Return();
        }
    }

    /// <summary>Opens a page, or reaches the rank that brings a speech in the harbour.</summary>
    /// <param name="page">None for the rank.</param>
    static void Visit(Page page)
    {
        Tell(Message.RequestPage, page == Page.None ? Page.Base : page);
        if (page == Page.None) ExtensionsBase.Event(StaticType.RankSystem, Message.RankUp, Ranks.First(rank => rank.Level == 15));
        Play.Wait(0.5);
    }

    static string Running => ExtensionsBase.GetDatas<DataTutorials>(ReferenceType.Tutorials)!.CurrentTutorialID;

    static IEnumerable<IRank> Ranks => ExtensionsBase.GetRefs<ReferenceCollection>(ReferenceType.Ranks)!.Items.OfType<IRank>();
}
