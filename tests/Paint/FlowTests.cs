/*
 * Moves through the pages as a player would and checks page changes, saved progress and the choice
 * of the next level. Tests start from a plain PaintGame, or from Playing, which replaces the first
 * level with the given rows and opens it. PlayLevel needs the main page and ends on the result,
 * and GoOn leads back to the main page, so the two are called in turn. GoTo only selects a level
 * and leaves the main page open.
 */
using static Paint.Tests.PaintGame;

namespace Paint.Tests;

public class FlowTests
{
    [Fact]
    public void ANewPlayerSeesTheInstructionsAndKeepsFiveFinishedLevelsAfterACrash()
    {
        using var game = new PaintGame();
        Assert.Equal("Level 1", TextOf("Main/Level/Label"));
        Play.Strike(Key.Space);
        Play.Wait(0.5);
        Assert.True(Thing("GameMode/Controls/Lesson/Hand").ActiveInScene);
        Tap("GameMode/Controls/Back");
        Play.Wait(20); // Time on the main page must not count.

        for (var level = 1; level <= 5; level++)
        {
            var rolls = SimulatedPlayer.PlayLevel(SimulatedPlayer.Swipe);
            Assert.Equal(($"Level {level}", $"{rolls}"), (TextOf("Result/Level/Label"), TextOf("Result/Moves/Value")));
            // Accepts 1 to 19 seconds. If the 20 seconds spent on the main page were counted, the
            // first level would fail here.
            Assert.Matches(@"^00:(0[1-9]|1\d)$", TextOf("Result/Time/Value"));
            SimulatedPlayer.GoOn();
        }
        Assert.False(Thing("GameMode/Controls/Lesson").Active);
        Assert.Empty(game.Complaints);

        Play.Wait(4);
        game.Crash();
        Assert.Equal("Level 6", TextOf("Main/Level/Label"));
        Tap("Main/Levels");
        Assert.Equal(["1", "2", "3", "4", "5"], Scene.FindComponents<ItemLevelSplat>().Where(tile => tile.toggle.Checked).Select(tile => tile.text.Text));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void ASwipeOrArrowKeyOnTheMainPageStartsTheLevelAndItsFirstRoll(bool swipes)
    {
        // One roll to the right crosses the lower row, so the start and two more cells are
        // painted, which makes 3. The upper row stays unpainted and keeps the level from ending.
        using var game = Playing("ooo Soo");
        Tap("GameMode/Controls/Back");
        (swipes ? (Action<string>)SimulatedPlayer.Swipe : SimulatedPlayer.Arrow)("right");
        Play.Wait(0.5);
        Assert.Equal((Page.GameMode, 1, 3), (CurrentPage, game.Moves, Painted));
    }

    [Fact]
    public void TheSwipeThatReturnsToTheMainPageStartsNoLevel()
    {
        using var game = new PaintGame();
        Game.Focus(false);
        Play.Wait(1);
        Game.Focus(true);
        // The first swipe after the focus comes back must leave the main page open, and only the
        // second one opens the level.
        SimulatedPlayer.Swipe("right");
        Assert.Equal(Page.Base, CurrentPage);
        SimulatedPlayer.Swipe("right");
        Assert.Equal(Page.GameMode, CurrentPage);
    }

    /// <summary>A level of 0 stands for the last one.</summary>
    [Theory, InlineData(3, 1, 4), InlineData(1, 0, 2), InlineData(3, 3, 0)]
    public void AfterALevelTheNextUnfinishedOneIsSelected(int painted, int chosen, int next)
    {
        using var game = new PaintGame();
        var last = Levels.Items.Count;
        foreach (var level in Levels.Items.Cast<DataLevel>())
            level.Completed = level.Reference!.Order is var order && (order < painted || (next == 0 && order < last - 1));
        // The zeros are replaced only now, because the loop above still compares next with 0.
        if (chosen == 0) chosen = last;
        if (next == 0) next = last;
        GoTo(chosen);
        SimulatedPlayer.PlayLevel(SimulatedPlayer.Arrow);
        Assert.Equal($"Level {chosen}", TextOf("Result/Level/Label"));
        SimulatedPlayer.GoOn();
        Assert.Equal($"Level {next}", TextOf("Main/Level/Label"));
    }

    [Fact]
    public void ARepeatedLevelKeepsItsNumber()
    {
        using var game = new PaintGame();
        // With no unfinished level left, the main page and the single marked tile in the list of
        // levels must still agree on the number.
        foreach (var level in Levels.Items.Cast<DataLevel>()) level.Completed = true;
        GoTo(41);
        var number = TextOf("Main/Level/Label");
        Tap("Main/Levels");
        Assert.Equal(number, "Level " + Scene.FindComponents<ItemLevelSplat>().Single(tile => tile.currentMark!.Active).text.Text);
    }

    [Fact]
    public void AWinIsSavedBeforeTheResultIsShown()
    {
        using var game = Playing("Sooo");
        SimulatedPlayer.Arrow("right");
        // PlayLevel would wait for the result page, so the roll is made by hand. The crash comes
        // one frame after the ball stops, and the win must already be stored by then.
        SimulatedPlayer.Rest();
        Play.Frames(1);
        game.Crash();
        Assert.Equal(1, Levels.Current);
    }

    [Fact]
    public void AHundredLevelsCountOnceEachAndLeakNoObjectsOrMemory()
    {
        using var game = new PaintGame();
        Play.FrameRate = 10;
        var reports = KeepReports();
        Action<string>[] hands = [SimulatedPlayer.Swipe, SimulatedPlayer.Arrow, SimulatedPlayer.Letter];
        List<(int Things, long Bytes)> rounds = [];
        for (var level = 1; level <= 100; level++)
        {
            // After the last level, all but the first 21 are repeated. The same maze is measured twice, two rounds apart.
            if (level == 100 || level == 100 - 2 * (Levels.Items.Count - 21)) rounds.Add(Measure());
            // The three ways of steering take turns: level 1 uses arrows, level 2 letters and
            // level 3 swipes.
            SimulatedPlayer.PlayLevel(hands[level % hands.Length]);
            SimulatedPlayer.GoOn();
            Assert.Equal((level, level), (Levels.Current, reports.Finished.Count));
            Assert.Empty(game.Complaints);
            // Log lines that pile up over the rounds would be measured as leaked memory.
            game.Lines.Clear();
        }
        // There are two measurements only if the game has 22 to 70 levels. With 30, for example,
        // the first would be taken at level 100 - 2 * 9 = 82.
        Assert.InRange(rounds[1].Things - rounds[0].Things, 0, 10);
        Assert.InRange(rounds[1].Bytes - rounds[0].Bytes, long.MinValue, 500_000);

        // Inactive components are counted too, and the forced collection keeps garbage that is
        // merely waiting to be freed out of the bytes.
        static (int, long) Measure() => (Scene.FindComponents<Component>(evenInactive: true).Count, GC.GetTotalMemory(forceFullCollection: true));
    }

    /// <summary>
    /// Where no close button is given, the page is left with Escape.
    /// </summary>
    [Theory]
    [InlineData("Rate", "RateUs/Panel/Close"), InlineData("Rate", "RateUs/Panel/Later"), InlineData("Rate", null), InlineData("Store/NoAds", null)]
    public void PagesOpenedFromTheSettingsReturnToThem(string button, string? close)
    {
        using var game = new PaintGame();
        Tap("Main/Settings");
        Tap("Settings/Sheet/Panel/Lines/" + button);
        Assert.NotEqual(Page.Settings, CurrentPage);
        if (close == null) Escape();
        else Tap(close);
        Assert.Equal(Page.Settings, CurrentPage);
        Escape();
        Assert.Equal(Page.Base, CurrentPage);
    }

    [Fact]
    public void ALevelKeepsItsPaintUntilAnotherIsChosen()
    {
        // The lone cell in the upper row is out of reach of the first roll, so the level stays
        // unfinished with 4 cells painted after 1 move.
        using var game = Playing("###o Sooo");
        SimulatedPlayer.Arrow("right");
        Play.Strike(Key.Escape);
        Play.Wait(1);
        Tap("Main/Settings");
        Tap("Settings/Sheet/Panel/Close");
        Tap("Main/Levels");
        Tap("Levels/Panel/Tiles/levels.0");
        // Choosing the level that is already open must not build it again, so paint and moves are
        // still there.
        Assert.Equal((4, 1L), (Painted, game.Moves));

        Tap("Main/Levels");
        Tap("Levels/Panel/Tiles/levels.24");
        // Another level starts afresh: the one painted cell is its start, and the former field
        // must be gone, as only one may be found.
        Assert.Equal(("Level 25", 1, 0L), (TextOf("Main/Level/Label"), Painted, game.Moves));
        Assert.Same(Field, Assert.Single(Scene.FindComponents<FieldSplat>()));
        Assert.Same(Field.GetStart(), Ball.CurrentCell);
    }

    [Fact]
    public void EscapeDoesNotSkipTheResultOfAWonLevel()
    {
        using var game = Playing("Sooooo");
        SimulatedPlayer.Arrow("right");
        // Escape is struck right after the winning roll begins and again 0.8 seconds later.
        // Neither may leave the level, and the result must be open a second after that. Only there
        // does Escape lead to the main page.
        Play.Strike(Key.Escape);
        Play.Wait(0.8);
        Play.Strike(Key.Escape);
        Assert.Equal(Page.GameMode, CurrentPage);
        Play.Wait(1);
        Assert.Equal(Page.Result, CurrentPage);
        Play.Strike(Key.Escape);
        Assert.Equal((Page.Base, 1L), (CurrentPage, Levels.Current));
    }

    [Fact]
    public void TheBallCanRollInALevelWhosePageWasOpenedBeforeItWasBuilt()
    {
        using var game = Playing("So");
        SimulatedPlayer.Arrow("right");
        Play.Until(() => CurrentPage == Page.Result);
        Tell(Message.RequestPage, Page.Base);
        // GameMode is requested directly after the main page, so that its page can open before the
        // second level is built. The next roll must then count as the first move of that level.
        Request(Page.GameMode);
        SimulatedPlayer.Arrow("right");
        Assert.Equal((1L, 1L), (Levels.Current, game.Moves));
    }

    [Fact]
    public void AMissingLevelIsReportedOnceAndAnotherCanBeChosen()
    {
        // The first level names a prefab that does not exist, and the second names none and gets
        // its default. Opening the first level and going back must log the error once, not once
        // per page.
        using var game = new PaintGame(("records/levels.json", """{ "items": [{ "id": "levels.0", "order": 0, "prefab": "gone" }, { "id": "levels.1", "order": 1 }] }"""));
        Tap("Main/Play/Button");
        Tap("GameMode/Controls/Back");
        Assert.Single(game.Errors, error => error == "Prefab of levels.0 is NULL: gone");
        // A level without a maze cannot be played, so it is marked as completed by hand. Winning
        // the second one then leaves none unfinished.
        Levels.CurrentLevel!.Completed = true;
        GoTo(2);
        SimulatedPlayer.PlayLevel(SimulatedPlayer.Arrow);
        SimulatedPlayer.GoOn();
        Assert.Contains("All levels complete!", game.Errors);
    }

    [Fact]
    public void EveryPageIsTranslatedWhenTheLanguageChanges()
    {
        using var game = new PaintGame();
        Assert.Empty(Languages.LabelsLeftBehind(() =>
        {
            foreach (var page in new[] { Page.Inventory, Page.Levels, Page.Settings, Page.NoAds, Page.GameMode, Page.Result, Page.Base }) Request(page);
        }));
    }

    [Fact]
    public void TheHiddenDailyButtonOpensItsPageAndItsItemCanBeCreated()
    {
        using var game = new PaintGame();
        Assert.False(Thing("Main/Daily").Active);
        // The button is inactive on the main page, so the test switches it on and lets a frame
        // pass before the tap.
        Thing("Main/Daily").Active = true;
        Play.Frames(1);
        Tap("Main/Daily");
        Assert.Equal(Page.Daily, CurrentPage);
        Assert.IsType<ItemDailySplat>(UIItemType.ItemDailyBonus.Create(null));
    }
}
