namespace Hero.Tests;

/// <summary>Tests of a whole run: start, rescue or death, result, and return to the menu.</summary>
public class RunTests
{
    [Fact]
    public void TheNextStageIsPreparedOnceBehindTheResultPage()
    {
        using var game = new HeroGame(4);
        game.BeginRun();
        game.Rescue();
        Assert.Null(Scene.Find("Workshop/stage.5", evenInactive: true));
        Play.Wait(1);
        var prepared = Scene.Find("Workshop/stage.5", evenInactive: true);

        Scene.FindComponent<WindowResultHero>()!.continueButton.Clicked.Send();
        Play.Until(() => Scene.Find("stage.5") != null);
        Assert.Same(prepared, Scene.Find("stage.5"));
    }

    [Fact]
    public void TheFirstStageStartsWithoutTheMenuAndTheHeroCannotDieThere()
    {
        using var game = new HeroGame();
        Assert.Equal((Page.GameMode, true), (CurrentPage, Play.IsInView(game.Hero.Object)));
        Assert.True(Shows("Hud"));

        var start = game.Hero.LastRespawnPosition;
        game.Hero.PutAt(start - new Vector3(10, 0, 0));
        Play.Wait(2);
        game.Hero.OnEnemyDidLandedOnHead();
        Assert.Equal((false, start.X), (game.Hero.IsDead, game.Place.X));

        Tell(Message.Reload);
        Play.Wait(1);
        Assert.Equal((Page.GameMode, true, start.X), (CurrentPage, game.Hero.CanMove, game.Place.X));
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void KeysWithoutATaskDoNotEndARun()
    {
        using var game = FlatStage.Enter();
        foreach (var key in (Key[])[Key.Tab, Key.Enter, Key.F10, Key.Q]) Play.Strike(key);
        Play.Wait(2);
        Assert.Equal((Page.GameMode, true), (CurrentPage, game.Hero.CanMove));
    }

    [Fact]
    public void TheSettingsOfARunCoverTheCoinsThatFlyToTheCounter()
    {
        using var game = FlatStage.Enter();
        HeroServices.LevelController!.SpawnCollectedCoins("resources.gold", game.Hero.Transform.Position, 20);
        Play.Wait(0.3);
        Play.Strike(Key.Escape);
        Play.Wait(1);
        var coins = Scene.FindComponents<ItemCoin>();
        Assert.Equal(20, coins.Count);
        Assert.All(coins, coin => Assert.StartsWith("UI/Windows/Settings", Play.PathsAt(Play.MiddleOf(coin.Object))[0]));
    }

    [Fact]
    public void AFallingHeroIsPausedWhileTheSettingsOrTheirPagesAreOpen()
    {
        using var game = FlatStage.Enter();
        game.Hero.PutAt(new(FlatStage.WorldX(-10), game.Place.Y + 5, 0));
        Play.Wait(0.2);
        Play.Strike(Key.Escape);
        var place = game.Place;
        Play.Wait(3);
        Tap("Settings/Panel/Buttons/NoAds");
        Play.Wait(3);
        Tap("RemoveAds/Panel/Close");
        Play.Wait(3);
        Assert.Equal((Page.FastMenu, false), (CurrentPage, game.Hero.IsDead));
        Assert.InRange(Vector2.Distance(place, game.Place), 0, 0.3);

        Tap("Settings/Panel/Close");
        Play.Until(() => game.Hero.IsDead, seconds: 2);
        Assert.Equal(0.4f, Clock.Scale);
    }

    [Fact]
    public void TheMenuFadesOutAlsoIfTheRunIsPausedAtOnce()
    {
        using var game = FlatStage.Enter();
        game.GoToStage(2);
        var menu = Scene.FindComponent<WindowMainMenuSkelbrook>()!.alphaCanvas;
        Tell(Message.ToBattle);
        Play.Until(() => menu.Opacity < 1);
        Play.Strike(Key.Escape);
        Play.Wait(1);
        Assert.Equal((Page.FastMenu, 0f), (CurrentPage, menu.Opacity));
    }

    [Fact]
    public void EachRepeatedStageIsCountedAndPaidOnceAndLeaksNoObjectsOrMemory()
    {
        const int Before = 30, Won = 24;
        using var game = new HeroGame(Before + 1);
        ((ReferenceStagesHero)Stages.Reference!).startCycle = Before;
        var (objects, memory) = (0, 0L);
        for (var run = 1; run <= Won; run++)
        {
            game.BeginRun();
            var gold = game.Gold.Value;
            var reward = Stages.Current!.Reference.reward.rewards.items.Single().amount;
            game.Rescue();
            Play.Wait(2);
            Assert.Equal((Before + run, gold + Battle.SessionSpawnedCoins), (Stages.CurrentStage, game.Gold.Value));
            Assert.InRange(Battle.SessionSpawnedCoins, reward, reward + 3);
            Continue();
            if (run == 8) (objects, memory) = (Scene.FindComponents<Component>(evenInactive: true).Count, GC.GetTotalMemory(true));
        }
        Assert.Equal(Won, game.Stars.Value + game.Tower.Built.Sum(storey => storey.price.amount));
        Assert.Equal($"stages.{Before + 1 + Won % (Stages.Reference.Items.Count - Before)}", Stages.Current!.ReferenceId);
        Assert.InRange(Scene.FindComponents<Component>(evenInactive: true).Count, 0, objects + 150);
        Assert.InRange(GC.GetTotalMemory(true), 0, memory + 8_000_000);
        Assert.Empty(game.Complaints);
    }

    [Theory]
    [InlineData(52), InlineData(58)]
    public void ReachingTheCageFromEitherSideCountsOneRescueAndThenTheHeroCannotDie(int place)
    {
        using var game = FlatStage.Enter();
        var (start, touched) = (game.Hero.LastRespawnPosition, game.Hero.LastRespawnPosition with { X = FlatStage.WorldX(place) });
        foreach (var spot in (Vector3[])[touched, start with { X = FlatStage.WorldX(49) }, touched])
        {
            game.Hero.PutAt(spot);
            Play.StepBodies(2);
        }
        game.Hero.OnHitByBombExplosion();
        Play.Until(() => CurrentPage == Page.Result);
        Play.Wait(0.1);
        Assert.Equal(FlatStage.WorldX(53.4f), game.Place.X, 1.01);
        Assert.False(game.Hero.IsDead);

        game.Crash();
        Assert.Equal((2, 1), (Stages.CurrentStage, game.Stars.Value + game.Tower.Built.Sum(storey => storey.price.amount)));
    }

    [Fact]
    public void TheFourfoldRewardIsPaidOnlyAfterAWatchedAd()
    {
        using var game = FlatStage.Enter();
        var ads = Ads.TakeOver();
        HeroServices.LevelController!.SpawnCollectedCoins("resources.gold", game.Hero.Transform.Position, 15);
        game.Rescue();
        Play.Wait(2);
        var won = Scene.FindComponent<WindowResultHero>()!;
        Assert.Equal((40, "40", "160"), (game.Gold.Value, won.coinsSpawnedAmount!.Text, won.x4EarningAmount!.Text));
        Assert.Equal(Vector3.One, won.coinsSpawnedAmount.Transform.LocalScale);

        foreach (var watched in (bool[])[false, true])
        {
            Tap("Won/Fourfold");
            Play.Wait(5);
            Assert.Equal(40, game.Gold.Value);
            ads.End!(watched);
        }
        Play.Until(() => CurrentPage == Page.Base);
        Assert.Equal((160, 0), (game.Gold.Value, Battle.SessionSpawnedCoins));
    }

    [Fact]
    public void TappingOnAfterADeathStartsNoAd()
    {
        using var game = FlatStage.Enter();
        Die(game);
        Play.MoveTo(Play.MiddleOf(Root + "SecondChance/Revive"));
        for (var tap = 0; tap < 3; tap++)
        {
            Play.Click();
            Play.Wait(0.2);
        }
        Assert.False(FullScreenCover.IsShown);
        Play.Wait(0.5);
        Play.Click();
        Play.Wait(0.2);
        Assert.True(FullScreenCover.IsShown);
    }

    [Fact]
    public void ARevivedHeroStartsAtTheNextFlagWithHisWeaponAndIsBrieflyInvulnerable()
    {
        using var game = FlatStage.Enter();
        var ads = Ads.TakeOver();
        game.AddWeaponGrade(WeaponHeroType.Sword);
        Die(game);

        ads.Available = false;
        Press("SecondChance/Revive");
        ads.Available = true;
        foreach (var watched in (bool[])[false, true])
        {
            Press("SecondChance/Revive");
            Play.Wait(12);
            ads.End!(watched);
        }
        Play.Until(() => game.Hero.CanMove);
        Play.Wait(1);
        game.Hero.OnHitByMill();
        Assert.Equal((Page.GameMode, false, WeaponHeroType.Sword), (CurrentPage, game.Hero.IsDead, game.Hero.CurrentBonus));
        Assert.Equal(FlatStage.WorldX(20), game.Place.X, 0.01);
        Assert.True(game.Hero.PlayerSkin.Enabled && Play.IsInView(game.Hero.Object));

        Play.Wait(4);
        game.Hero.OnHitByMill();
        Assert.True(game.Hero.IsDead);
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void TheReviveCountdownWaitsForTheStoreAndARestartAfterARevivalStartsAfresh()
    {
        using var game = FlatStage.Enter();
        game.AddWeaponGrade(WeaponHeroType.Sword);
        FlatStage.Dash(7);
        Die(game);
        Heroes.GetById(11)!.DataPurchase!.Buy();
        Play.Wait(12);
        Assert.Equal((true, Page.BattleContinue), (FullScreenCover.IsShown, CurrentPage));
        Scene.FindComponent<StoreDialog>()!.Close();

        Tell(Message.RespawnRequest);
        Play.Wait(0.2);
        Tell(Message.Reload);
        Play.Wait(1);
        game.BeginRun();
        Assert.Equal(WeaponHeroType.None, game.Hero.CurrentBonus);
        Assert.Equal(FlatStage.WorldX(3), game.Place.X, 0.01);
    }

    [Theory]
    [InlineData(0.5), InlineData(2.5), InlineData(3.2), InlineData(6)]
    public void TheRewardOfAStageIsPaidOnceWheneverTheGameCrashes(double seconds)
    {
        using var game = new HeroGame(2);
        game.BeginRun();
        var reward = Stages.Current!.Reference.reward.rewards.items.Single().amount;
        game.Hero.PutAt(game.Hero.StageController!.LastCheckPoint!.Position);
        HeroGame.Tap();
        Play.Until(() => Stages.CurrentStage == 2);
        Play.Wait(seconds);
        game.Crash();
        Assert.InRange(game.Gold.Value, reward, reward + 3);
    }

    [Theory]
    [InlineData(0, 9), InlineData(3, 6)]
    public void TheRunIsLostWhenTheReviveCountdownEndsAndTheNextOneStartsAfresh(int taps, int seconds)
    {
        using var game = FlatStage.Enter();
        game.AddWeaponGrade(WeaponHeroType.Sword);
        FlatStage.Dash(7);
        game.Hero.PutAt(game.Hero.Transform.Position with { X = FlatStage.WorldX(-10) });
        Play.Until(() => CurrentPage == Page.BattleContinue);
        var opened = Clock.Time;
        var label = Scene.FindComponent<WindowDeathContinueHero>()!.timeText!;
        Assert.Equal("9", label.Text);
        Play.Wait(0.3);
        for (var tap = 0; tap < taps; tap++) Play.Tap(new Vector2(20, 1000));
        Assert.Equal($"{seconds - 1}", label.Text);
        Play.Until(() => CurrentPage == Page.Fail);
        Assert.Equal(seconds, Clock.Time - opened, 0.1);

        Press("Fail/Tree");
        Play.Wait(1);
        game.BeginRun();
        Assert.Equal((1, 1, 1f, WeaponHeroType.None), (Stages.CurrentStage, Battle.DeathCounter, Clock.Scale, game.Hero.CurrentBonus));
        Assert.Equal(FlatStage.WorldX(3), game.Place.X, 0.01);
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void TheSpaceBarAloneLeadsFromALossOrAWinToTheNextRun()
    {
        using var game = FlatStage.Enter();
        Die(game);
        Assert.Equal([Page.BattleContinue, Page.Fail, Page.Base, Page.GameMode], StrikeSpaceUntilHeRuns());

        Play.Until(() => game.Hero.CanMove);
        game.Rescue();
        Play.Strike(Key.Space);
        Play.Wait(4);
        Assert.Equal([Page.Result, Page.Base, Page.GameMode], StrikeSpaceUntilHeRuns());

        static List<Page> StrikeSpaceUntilHeRuns()
        {
            List<Page> seen = [CurrentPage];
            for (var strokes = 0; strokes < 40 && seen[^1] != Page.GameMode; strokes++)
            {
                Play.Strike(Key.Space);
                Play.Wait(0.5);
                if (CurrentPage != seen[^1]) seen.Add(CurrentPage);
            }
            return seen;
        }
    }

    [Fact]
    public void EscapeLeadsFromALossOrAWinToTheMenu()
    {
        using var game = FlatStage.Enter();
        Die(game);
        Play.Until(() => CurrentPage == Page.Fail);
        Escape();
        Assert.Equal(Page.Base, CurrentPage);

        game.BeginRun();
        game.Rescue();
        Escape();
        Play.Until(() => CurrentPage == Page.Base);
        Assert.Empty(game.Complaints);
    }

    [Theory]
    [InlineData(0, true), InlineData(1, false)]
    public void NoAdIsShownAfterAWinThatBuildsANewStorey(int starsBefore, bool showsAd)
    {
        using var game = FlatStage.Enter();
        game.Get<DataLong>(ReferenceType.Longs, "longs.ads.freq").Set(1);
        game.Stars.Set((double)starsBefore);
        game.Rescue();
        Play.Wait(1);
        Tap("Won/Continue");
        Play.Until(() => CurrentPage != Page.Result);
        Play.Wait(2);
        Assert.Equal((showsAd, starsBefore), (FullScreenCover.IsShown, (int)game.Tower.Level));
    }

    /// <summary>The ad's picture may come late, and until then the ad only keeps presses from the game.</summary>
    [Fact]
    public void TheMenuAppearsWhenTheAdAfterALossHasEnded()
    {
        using var game = FlatStage.Enter();
        game.Get<DataLong>(ReferenceType.Longs, "longs.ads.freq").Set(1);
        Die(game);
        Press("SecondChance/Menu");
        var menu = Scene.FindComponent<WindowMainMenuSkelbrook>()!.alphaCanvas;
        Play.Wait(2);
        Assert.Equal((true, 0f), (FullScreenCover.IsShown, menu.Opacity));
        Play.Until(() => !FullScreenCover.IsShown);
        Play.Wait(2);
        Assert.Equal(1, menu.Opacity);
    }

    [Fact]
    public void ALossIsReportedWithTheProgressBeforeItIsReset()
    {
        using var game = FlatStage.Enter();
        var reports = new SceneObject("Analytics").Add<Reports>();
        Die(game);
        Battle.StageProgress = 0.375f;
        Press("SecondChance/Menu");

        var loss = Assert.Single(reports.Finished);
        Assert.Equal([2L, "lose", 37.5f, false], [loss["level"], loss["result"], loss["progress"], loss["x4"]]);
        Assert.Equal((Page.Base, 0f, 0), (CurrentPage, Battle.StageProgress, Battle.DeathCounter));
    }

    [Theory]
    [InlineData(1, 3, 20), InlineData(2, 20, 40)]
    public void TheHeroReturnsToTheLastFlagOnTheFirstStageAndToTheNextFlagOnLaterOnes(int order, int atTheStart, int pastTheFlag)
    {
        using var game = FlatStage.Enter();
        Stages.Current!.Reference.Order = order;
        game.Hero.StageController!.StartCheckPoint!.ProcessCollider(game.Hero.Object);
        Assert.Equal(FlatStage.WorldX(atTheStart), game.Hero.LastRespawnPosition.X);
        FlatStage.Dash(6);
        Assert.Equal(FlatStage.WorldX(pastTheFlag), game.Hero.LastRespawnPosition.X);
        Assert.Equal((18 + 1) / 47.0, Scene.FindComponent<PanelStates>()!.progressSlider.Value, 0.01);
    }

    [Fact]
    public void AnnouncedCoinsArePaidExactlyOnce()
    {
        using var game = new HeroGame();
        Tell(Message.CheckAddMoney, 12.7);
        for (var coin = 0; coin < 5; coin++) Tell(Message.AddMoney, 1, false, true, true);
        Tell(Message.CheckAddMoney, 0.5);
        Tell(Message.CheckAddMoney, true);
        Tell(Message.CheckAddMoney, true);
        Assert.Equal(12, game.Gold.Value);

        Tell(Message.CheckAddMoney, 1.5);
        for (var coin = 0; coin < 2; coin++) Tell(Message.AddMoney, 1, false, true, true);
        Tell(Message.CheckAddMoney, true);
        game.Save();
        game.Crash();
        Assert.Equal(14, game.Gold.Value);
    }

    [Fact]
    public void CancelledCoinsAreNotPaidLater()
    {
        using var game = FlatStage.Enter();
        HeroServices.LevelController!.SpawnCollectedCoins("resources.gold", game.Hero.Transform.Position, 50);
        Play.Wait(0.1);
        Tell(Message.SpawnCoin, true);
        Play.Wait(3);
        var paid = game.Gold.Value;
        game.Save();
        game.Crash();
        Assert.InRange(paid, 1, 40);
        Assert.Equal(paid, game.Gold.Value);
    }

    [Fact]
    public void CoinsArePaidWhenTheyReachTheCounterOrAtOnceWithoutOne()
    {
        using var game = FlatStage.Enter();
        HeroServices.LevelController!.SpawnCollectedCoins("resources.gold", game.Hero.Transform.Position, 3);
        Play.Frames(3);
        Assert.Equal(0, game.Gold.Value);
        Play.Wait(1.5);
        Assert.Equal(3, game.Gold.Value);

        Tell(Message.SpawnCoin, 1L, game.Gold, Vector2.Zero);
        Assert.Equal(4, game.Gold.Value);
        Assert.Single(game.Complaints);
    }

    [Fact]
    public void TheComboAndWeaponBannersAppearTogetherAndLetTapsThrough()
    {
        using var game = FlatStage.Enter();
        Battle.AddDeath();
        Battle.AddDeath();
        Assert.False(Shows("ComboBanner"));
        Battle.AddDeath();
        Tell(Message.SetWeapon, new List<long> { 2 });
        Play.Wait(1);
        Assert.Equal(("3", "Bow"), (TextOf("ComboBanner/Burst/Count"), TextOf("WeaponBanner/Ribbon/Name")));

        var start = game.Place.X;
        Play.Tap(Play.MiddleOf(Root + "WeaponBanner/Ribbon"));
        Play.Wait(2);
        Assert.Equal(3, game.Place.X - start, 0.01);
        Assert.Equal((false, true), (Shows("WeaponBanner"), Shows("ComboBanner")));
    }

    [Fact]
    public void TheBannerForANewRecordBlinksAndClosesItsPage()
    {
        using var game = FlatStage.Enter();
        Tell(Message.RequestPage, Page.NewTop);
        var caption = Find("RecordBanner/Ribbon/Caption").Get<Label>()!;
        Play.Wait(0.2);
        Assert.NotEqual(Color.White, caption.Color);
        Play.Wait(0.4);
        Assert.Equal(Color.White, caption.Color);
        Play.Wait(2.5);
        Assert.Equal((Page.GameMode, false), (CurrentPage, caption.IsOn));
    }

    [Fact]
    public void SavedPreferencesOfEarlierVersionsAreMigrated()
    {
        using var game = new HeroGame();
        var preferences = DataFolder.Current.Preferences;
        preferences.Set("timesPlayed", 4);
        preferences.Set("SkinNumber2", 0);
        preferences.Set("SkinNumber3", 1);
        Tell(Message.Reload);
        Assert.Equal((5, true, false), (Battle.TimesPlayed, Heroes.GetById(2)!.Bought, Heroes.GetById(3)!.Bought));
        Assert.False(preferences.Has("timesPlayed") || preferences.Has("SkinNumber2"));
    }

    [Fact]
    public void TheWindowsOfARunAreTranslatedWhenTheLanguageChanges()
    {
        using var game = FlatStage.Enter();
        Assert.Empty(Languages.LabelsLeftBehind(() =>
        {
            Tell(Message.SetWeapon, new List<long>());
            game.Rescue();
        }));
    }

    [Fact]
    public void TheResultPageAddsNewCoinsToItsNumbersAfterAShortAnimation()
    {
        using var game = FlatStage.Enter();
        game.Rescue();
        Play.Wait(3);
        var window = Scene.FindComponent<WindowResultHero>()!;
        var before = Battle.SessionSpawnedCoins;
        Battle.SessionSpawnedCoins += 2;
        Battle.SessionSpawnedCoins += 3;
        Assert.Equal($"{before}", window.coinsSpawnedAmount!.Text);
        Play.Wait(0.3);
        Assert.Equal(($"{before + 5}", $"{4 * (before + 5)}"), (window.coinsSpawnedAmount.Text, window.x4EarningAmount!.Text));
        Assert.Equal(Vector3.One, window.coinsSpawnedAmount.Transform.LocalScale);
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void TheHeroAppearsAtTheStartFlagAtOnceInAFastBattleAndLaterInANormalOne(bool isFast)
    {
        using var game = FlatStage.Enter();
        game.Hero.PutAt(game.Hero.Transform.Position with { X = FlatStage.WorldX(12) });
        game.Hero.EnableVisual(false);
        if (isFast) game.Hero.StartFastBattle();
        else game.Hero.StartRoutine(game.Hero.StartBattle());
        Play.Wait(0.3);
        Assert.Equal(isFast, game.Hero.PlayerSkin.Enabled);
        Play.Until(() => game.Hero.PlayerSkin.Enabled, 1);
        Assert.Equal(FlatStage.WorldX(3), game.Place.X, 0.01);
    }

    static void Press(string path)
    {
        Play.Wait(0.4);
        Play.Tap(Root + path);
        Play.Wait(0.2);
    }

    static void Die(HeroGame game)
    {
        Play.Wait(0.2);
        game.Hero.OnHitByBombExplosion();
        Play.Until(() => CurrentPage == Page.BattleContinue);
    }

    /// <summary>Leads from the result page to the menu, and closes an ad if there is one.</summary>
    static void Continue()
    {
        Tap("Won/Continue");
        Play.Until(() => CurrentPage != Page.Result);
        Play.Wait(0.5);
        Scene.FindComponent<FullScreenCover>()?.Close();
        Play.Wait(0.5);
        if (CurrentPage != Page.Base) Tell(Message.RequestPage, Page.Base);
    }
}
