namespace Action.Tests;

public sealed class MatchTests : LocalMatch
{
    const int WaitTime = 2, GameTime = 20;

    readonly StubProfile profile;
    readonly Awards awards;
    GameRules rules = null!;
    HitPointsSystem ann = null!, al = null!, bob = null!;

    public MatchTests()
    {
        profile = Add<StubProfile>();
        awards = Add<Awards>();
        awards.awards = [new(100, 300, StatisticParameter.Battles), new(100, 500, StatisticParameter.Victories), new(20, 100, StatisticParameter.Frags)];
    }

    [Fact]
    public void AMatchRunsThroughCountdownFightAndResultAndThenEnds()
    {
        master.AddSubscriber(heard);
        Gather(Rules.TeamDeathmatch);
        Assert.Equal(["label_WaitingForStart"], Shown(Message.Annoncement).Select(shown => shown.Str()));
        Assert.Equal(["Ann", "Bob", "Al"], Shown(Message.BattleMessageRequest).Select(line => line.Str()));

        Play.Wait(WaitTime + GameTime + WaitTime + 0.1);
        Assert.Equal(["label_WaitingForStart", "label_Game", "label_Result"], Shown(Message.Annoncement).Select(shown => shown.Str()));
        Assert.Equal([[1, GamePhase.WaitingForStart], [0, GamePhase.WaitingForStart], [19, GamePhase.Game]], Shown(Message.Timer).Take(3));
        Assert.Equal([[false], [ResultContext.CalculatedResult, true]], Shown(Message.Result));
        Assert.Equal([3, 1, 2], Heard(Message.GamePhase).Select(told => told.Int()));
        Assert.Equal([1f, GamePhase.WaitingForStart], Heard(Message.Timer).First());
        Assert.Equal([true, BattleResult.Draw, ResultContext.CalculatedResult], Heard(Message.Result).Single());
        Assert.Equal((1, false), (Shown(Message.Disconnect).Count, rules.IsAlive()));
        Assert.DoesNotContain(play.Lines, line => line.Level != LogLevel.Info);
    }

    [Theory]
    [InlineData(Rules.TeamDeathmatch)]
    [InlineData(Rules.Deathmatch)]
    public void FragsCountForPlayerAndTeamAndTheMatchIsRewardedOnce(Rules kind)
    {
        Add<BattleRankSystem>(ranks => ranks.levels = [3]);
        awards.AddSubscriber(heard);
        Fight(kind);
        Shoot(ann, bob, 100);
        Play.Wait(7.1);
        Shoot(bob, ann, 100);
        Shoot(al, bob, 100);
        Assert.Equal([[0, 1], [1, 1], [0, 2]], Shown(Message.SetTeamScore));
        Assert.Equal(["Ann", "Bob", "label_kill"], Shown(Message.BattleMessageRequest)[3].Take(3));
        Assert.Equal([[1]], Shown(Message.FragUp));

        Play.Wait(GameTime);
        Assert.Equal([new(1, 1, 1), new(1, 0, 0), new PlayerScore(1, 2, 2)], rules.Teams!.Values.SelectMany(team => team.Players).Select(master.GetScore));
        var result = Heard(Message.Result).Single();
        var lines = result.Get<List<StatisticItem>>(0)!.ToDictionary(line => line.Parameter, line => MathF.Round(line.Value));
        Assert.Equal((BattleResult.Victory, 220, 900), (result.Get<BattleResult>(0), profile.Expa, profile.Credits));
        Assert.Equal((1, 1, GameTime, 900), (lines[StatisticParameter.Deaths], lines[StatisticParameter.Respawns], lines[StatisticParameter.Time], lines[StatisticParameter.Credits]));
    }

    [Fact]
    public void DeathsOutsideTheFightSuicidesAndTurretsGiveNoPoints()
    {
        Gather(Rules.TeamDeathmatch);
        var turret = Unit("Turret", 1);
        Shoot(ann, bob, 100);
        Assert.False(bob.IsDead);
        al.Damage(bob.ViewID, 0, 100);

        Play.Wait(WaitTime + 0.1);
        Shoot(ann, turret, 100);
        bob.Get<IPlayerData>()!.Suicide();
        Assert.Equal((true, true, new PlayerScore(0, 1, 0)), (turret.IsDead, bob.IsDead, master.GetScore(bob.Player!)));
        Assert.Empty(Shown(Message.SetTeamScore));
        Assert.Empty(play.Errors);
    }

    [Fact]
    public void AUnitThatDiesJustBeforeTheEndDoesNotRespawnDuringTheResult()
    {
        Fight(Rules.TeamDeathmatch);
        Play.Wait(GameTime - 6);
        Shoot(bob, ann, 100);
        Play.Wait(8);
        Assert.Equal(BattleResult.Defeat, master.Result);
        Assert.Equal([ResultContext.CalculatedResult, true], Shown(Message.Result)[^1]);
    }

    [Theory]
    [InlineData("Bob", BattleResult.Victory, true)]
    [InlineData("Ann Al", BattleResult.Defeat, true)]
    [InlineData("Ann Al Bob", BattleResult.Draw, true)]
    [InlineData("Ann", BattleResult.Draw, false)]
    [InlineData("", BattleResult.Victory, false)]
    public void ABattleRoyaleIsWonByTheTeamWithMoreSurvivors(string fallen, BattleResult result, bool endsAtOnce)
    {
        Fight(Rules.BattleRoyale);
        var victims = new[] { ann, al, bob }.Where(unit => fallen.Split(' ').Contains(unit.Name)).ToList();
        foreach (var victim in victims) Shoot(victim == bob ? ann : bob, victim, 100);
        Play.Frames(2);
        Assert.Equal(endsAtOnce, master.Result != null);

        Play.Wait(GameTime + WaitTime);
        Assert.Equal((result, 1), (master.Result, profile.Payments));
        Assert.All(victims, victim => Assert.True(victim.IsDead));
    }

    [Fact]
    public void LeavingAMatchEarlyStopsItsTimerAndPaysNothing()
    {
        Fight(Rules.TeamDeathmatch);
        connector.Reaction(Message.Disconnect, []);
        Play.Frames(1);
        hub.Heard.Clear();
        Play.Wait(GameTime + WaitTime);
        Assert.Equal((0, 0), (hub.Heard.Count, profile.Payments));
    }

    [Fact]
    public void AServiceThatOutlivesAMatchUnsubscribesTheDestroyedMaster()
    {
        var lasting = Add<InteractiveContainer>();
        lasting.AddSubscriber(master);
        master.Object.Destroy();
        Play.Frames(1);
        var next = Add<LocalMaster>();
        lasting.AddSubscriber(next);
        Assert.Equal([next], lasting.Subscribers);
    }

    [Fact]
    public void APlayerWhoLeavesIsAnnouncedAndRemovedFromTheTeam()
    {
        Fight(Rules.TeamDeathmatch);
        network.RaiseEventAll(NetEvent.PlayerInstatiated, ann.Player);
        al.Object.Destroy();
        Play.Frames(1);
        Assert.Equal(["Al", "", "label_disconnected"], Shown(Message.BattleMessageRequest)[^1].Take(3));
        Assert.Equal([ann.Player!], rules.Teams![0].Players);
        Assert.Equal(2, connector.PlayersCount);
    }

    [Fact]
    public void ACountdownOfZeroSecondsStartsTheFightAtOnce()
    {
        Assert.Null(Add<GameRules>(none => none.rules = Rules.None).Teams);
        Gather(Rules.TeamDeathmatch, waitTime: 0);
        Assert.Equal((GamePhase.Game, 0), (master.Phase, Shown(Message.Timer).Count));
        Play.Wait(1.1);
        Assert.Equal([[GameTime - 1, GamePhase.Game]], Shown(Message.Timer));
    }

    [Theory]
    [InlineData(8, 6, 75)]
    [InlineData(1000, 755, 75)]
    [InlineData(100, 53, 53)]
    [InlineData(0, 0, 0)]
    [InlineData(1, 3, 100)]
    public void AccuracyIsRewardedInWholePercent(float shots, float hits, int percent)
    {
        awards.awards = [new(2, 1, StatisticParameter.Accuracy), new(5, 5, StatisticParameter.None)];
        Play.Frames(1);
        statistics.AddNewItem(StatisticParameter.Shots, 30, addition: true);
        statistics.AddNewItem(StatisticParameter.Shots, shots, addition: false);
        statistics.AddNewItem(StatisticParameter.Hits, hits, addition: true);
        statistics.Reaction(Message.Result, [false, BattleResult.Victory]);
        Assert.Equal(0, profile.Payments);

        statistics.Reaction(Message.Result, [true, BattleResult.Defeat]);
        Assert.Equal((2 * percent, percent, -1), (profile.Expa, profile.Credits, statistics.GetItem(StatisticParameter.Victories, -1)));
    }

    [Fact]
    public void BattleRanksRiseWithFragsAndRestartWithEachLevel()
    {
        var ranks = Add<BattleRankSystem>(ranks => ranks.levels = [3, 2]);
        Play.Frames(1);
        for (var i = 0; i < 7; i++) ranks.Reaction(Message.StatisticUpdate, [StatisticParameter.Frags, 5f]);
        Assert.Equal([1, 2, 3, 1, 2], Shown(Message.FragUp).Select(frag => frag.Int()));
        Assert.Equal([[1, 2], [2, 0]], Shown(Message.RankUp));

        ranks.Reaction(Message.LevelLoaded, []);
        Assert.Equal(3, ranks.GetData());
    }

    [Fact]
    public void TheBattleButtonSelectsTheGameModeAndRequestsAMapUnlessItNamesOne()
    {
        GameModeParameters[] sets = [new() { Mode = GameMode.Duet, Players = 2 }, new() { Mode = GameMode.Duet, Players = 9 }];
        var modes = Add<GameModeContainer>(modes => modes.GameModes = sets);
        Add<GameOrderLogic>().AddSubscriber(heard);
        Play.Frames(1);
        hub.Reaction(Message.ToBattle, [GameMode.Duet, true]);
        hub.Reaction(Message.ToBattle, [GameMode.Squad, "a map"]);
        Assert.Equal((sets[0], 1), (modes.CurrentGameParameters, Heard(Message.LoadLevelRequest).Count()));

        hub.Reaction(Message.ToBattle, [GameMode.Squad, true]);
        Assert.Null(modes.CurrentGameParameters);
        Assert.Equal(["GameModeContainer not contains game mode: Squad"], play.Errors);
    }

    /// <summary>Lets the player Ann and Al join against Bob, which starts the countdown.</summary>
    void Gather(Rules kind, int waitTime = WaitTime)
    {
        rules = Add<GameRules>(rules => rules.rules = kind);
        rules.Processor!.waitTime = waitTime;
        rules.Processor.gameTime = GameTime;
        Add<Spawn>(spawn => spawn.Team = 0);
        Add<Spawn>(spawn => spawn.Team = 1);
        ann = Unit("Ann", 0, isMine: true);
        bob = Unit("Bob", 1);
        al = Unit("Al", 0);
        foreach (var unit in new[] { ann, bob, al }) connector.Join(unit.Player!);
    }

    void Fight(Rules kind)
    {
        Gather(kind);
        Play.Until(() => master.Phase == GamePhase.Game);
    }
}
