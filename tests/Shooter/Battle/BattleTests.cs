using Vrex.BOTS;

namespace Shooter.Tests;

public class BattleTests(ITestOutputHelper output)
{
    static readonly string[] maps = ["sandpit", "last_toy", "playroom", "tank_pit", "pool"];

    static LocalMaster Master => (LocalMaster)ActionServices.Master!;
    static IReadOnlyList<INetPlayer> Players => ((LocalConnector)ActionServices.Connector!).Players;
    static SceneObject Player => Scene.FindComponent<BattleSetup>()!.Player!;

    [Theory]
    [InlineData(GameMode.Solo, 1)]
    [InlineData(GameMode.Duet, 2)]
    [InlineData(GameMode.Squad, 3)]
    public void BothTeamsStayAtTheirSpawnPointsUntilTheCountdownIsOver(GameMode mode, int party)
    {
        using var game = ShooterGame.InBattle("sandpit", mode);
        Assert.Equal([party, party], ActionServices.GameRules!.Teams!.Values.Select(team => team.Players.Count));
        Assert.Equal(2 * party, Players.Select(player => player.NickName).Distinct().Count());
        Assert.Same(Player.Transform, Assert.Single(Players, player => player.IsMine).Transform);
        Assert.Same(Player.Transform, ActionServices.GameManager!.CurrentTransform);

        RunningGame.Wait(4);
        Assert.Equal(GamePhase.WaitingForStart, Master.Phase);
        Assert.InRange(Camera.Main!.Transform.Forward.X, 0.95f, 1.01f);
        Assert.All(Players, player => Assert.InRange(player.Transform.Position.X * (player.TeamID == 0 ? -1 : 1), 23, 25));
        RunningGame.Wait(4);
        Assert.All(Players, player => Assert.True(player.IsMine == Math.Abs(player.Transform.Position.X) > 23, $"{player.NickName} at {player.Transform.Position}"));
        Assert.Empty(game.Errors);
    }

    [Theory, InlineData("last_toy"), InlineData("tank_pit")]
    public void AllBlobShadowsLieOnTheGround(string map)
    {
        using var game = ShooterGame.InBattle(map);
        Assert.Empty(Scene.FindComponents<MeshView>().Where(view => view.Shadow == Shadow.Blob && view.Transform.Position.Y > 0.2f).Select(view => view.Object.Path));
    }

    [Fact]
    public void AFragIsCountedAndPaidAndASecondMatchCanBeStarted()
    {
        using var game = ShooterGame.InBattle("last_toy", GameMode.Solo);
        var (credits, paid) = (ShooterGame.Account.Credits, new Receiver());
        ExtensionsBase.AddSubscriber(StaticType.Awards, paid);
        Assert.Equal(["pistol"], Player.Get<WeaponSwitcher>()!.Weapons.Select(weapon => weapon.Name));
        Play.Until(() => Master.Phase == GamePhase.Game);
        var enemy = Players.Single(player => !player.IsMine).Transform;
        enemy.Object.Get<CombatAI>()!.Enabled = false;
        Player.Transform.Position = new(-25.5f, 0, -10);
        Play.Wait(1);
        enemy.Position = Camera.Main!.RayThrough(Display.Size / 2).At(7) with { Y = 0 };
        Play.Hold(Key.MouseLeft);
        Play.Until(() => Master.Result != null, 20);
        Play.LetGo(Key.MouseLeft);

        var lines = paid.Heard.Single().Parameters.Get<List<StatisticItem>>(0)!.ToDictionary(line => line.Parameter, line => line.Value);
        Assert.Equal((BattleResult.Victory, 1, 300), (Master.Result, lines[StatisticParameter.Frags], lines[StatisticParameter.Damage]));
        Assert.InRange(lines[StatisticParameter.Shots], lines[StatisticParameter.Hits], 24);
        Play.Wait(1);
        Play.Strike(Key.Enter);
        ShooterGame.WaitForScene("scenes/lobby");
        Assert.Equal(credits + lines[StatisticParameter.Credits], ShooterGame.Account.Credits);

        ShooterGame.Fight("sandpit", GameMode.Duet);
        Assert.Equal((GamePhase.WaitingForStart, 4), (Master.Phase, Players.Count));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void TheShotsOfASprinklerCountForTheAccuracyLikeItsHits()
    {
        using var game = ShooterGame.InLobby();
        BotMatch.Enter("sandpit", GameMode.Duet, setup => setup.weapons = ["rocket"]);
        ((GameRules)ActionServices.GameRules!).OnStartGame();
        Scene.FindComponents<CombatAI>().ForEach(brain => brain.Enabled = false);
        Play.Wait(2);
        var foe = Players.First(player => player.TeamID == BattleSetup.OtherTeam).Transform;
        foe.Object.Get<HitPointsSystem>()!.HitPoints.Set(1000, 1000);
        foe.Position = Camera.Main!.RayThrough(Display.Size / 2).At(10) with { Y = 0 };

        Play.Hold(Key.T, 0.5);
        Play.Until(() => Counted(StatisticParameter.Hits) > 4);
        Assert.InRange(Counted(StatisticParameter.Hits), 5, Counted(StatisticParameter.Shots));

        static int Counted(StatisticParameter parameter) => ((Statistics)ExtensionsBase.Instance(StaticType.Statistics)!).GetItem(parameter, 0);
    }

    [Fact]
    public void PlayerDataNamesTheKindOfTheCurrentWeapon()
    {
        using var game = ShooterGame.InLobby();
        BotMatch.Enter("sandpit", GameMode.Solo, setup => setup.weapons = ["shotgun", "pistol", "sniper"]);
        var data = (IPlayerData)ExtensionsBase.Instance(StaticType.PlayerData)!;
        foreach (var (place, name) in new[] { WeaponName.Shotgun, WeaponName.Pistol, WeaponName.Rifle }.Index())
        {
            Player.Get<WeaponSwitcher>()!.SetCurrent(place);
            Assert.Equal(name, data.Weapon);
        }
    }

    [Fact]
    public void ADeadPlayerCanSwitchToALevelCameraAndRespawnsWithAFullMagazine()
    {
        using var game = ShooterGame.InBattle("sandpit", GameMode.Solo);
        Play.Until(() => Master.Phase == GamePhase.Game);
        var (own, magazine) = (Camera.Main, Player.Get<WeaponSwitcher>()!.CurrentWeapon!.SettingsContainer.GetSetting(SettingName.Cage));
        Play.Hold(Key.MouseLeft, 0.5);
        Assert.False(magazine.Peaked);

        ((IPlayerData)ExtensionsBase.Instance(StaticType.PlayerData)!).Suicide();
        Play.Frames(2);
        ExtensionsBase.Event(StaticType.Input, Message.Button, ButtonKey.SwitchCamera, ButtonMode.Down);
        Assert.Equal("CameraSlot", Camera.Main!.Object.Tag);

        RunningGame.Wait(HitPointsSystem.RespawnSeconds + 0.1);
        Assert.Equal((own, true), (Camera.Main, magazine.Peaked));
        Assert.InRange(Player.Get<DistanceCalculator>()!.Distance, 0, 1);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void ABotShowsOneWeaponModelAndItsSweetsComeOffUntilItRespawns()
    {
        using var game = ShooterGame.InBattle("playroom", GameMode.Solo);
        var bot = Players.Single(player => !player.IsMine).Transform.Object;
        var (hands, sweet) = (bot.Get<WeaponSwitcher>()!, bot.Get<Detonator>()!.parts[0].Transform);
        Play.Until(() => bot.Get<Animator>()!.CurrentClip(0) == "run");
        Assert.Equal(hands.Weapons[0].Name, bot.GetBelow<WeaponPoint>()!.CurrentModel!.Transform.Object.Name);
        Assert.False(hands.Weapons[0].Find("Model")!.Get<MeshView>()!.Enabled);

        bot.Get<IPlayerData>()!.Suicide();
        Play.Wait(1);
        Assert.Equal(("sit_down", false), (bot.Get<Animator>()!.CurrentClip(2), sweet.IsBelow(bot.Transform)));
        RunningGame.Wait(HitPointsSystem.RespawnSeconds);
        Assert.True(sweet.IsBelow(bot.Transform));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void AReloadingBotPlaysTheReloadSound()
    {
        using var game = BattleScreen.WithIdleBots("playroom");
        game.ListenToSounds();
        ((WeaponBehavior)BattleScreen.Foe.Transform.Object.Get<WeaponSwitcher>()!.CurrentWeapon!).Weapon.Reload();
        Play.Frames(2);
        Assert.Single(game.SoundsPlayed("reload"));
    }

    [Theory]
    [InlineData("last_toy", false, true)]
    [InlineData("last_toy", true, false)]
    [InlineData("sandpit", false, false)]
    public void AHurtBotFleesOnlyWithoutRespawnsAndWhileThePlayerIsAlive(string map, bool playerIsOut, bool runs)
    {
        using var game = BattleScreen.WithIdleBots(map, GameMode.Duet);
        var (bot, friend) = (BattleScreen.Foe.Transform.Object, Players.Single(player => player is { TeamID: 0, IsMine: false }).Transform);
        var (brain, health) = (bot.Get<CombatAI>()!, bot.Get<HitPointsSystem>()!.HitPoints);
        Scene.FindComponents<PickUpBase>().FindAll(thing => thing.Object.GetAbove<IUnitController>() == null).ForEach(thing => thing.Object.Destroy());
        if (playerIsOut) Player.Get<IPlayerData>()!.Suicide();
        bot.Transform.Position = new(-13, 0, 0);
        friend.Position = new(-18, 0, 0);
        brain.Enabled = true;
        Play.Until(() => brain.State == CombatState.Fight);

        health.current = health.max * 0.7f;
        Play.Wait(0.3);
        Assert.Equal(runs ? CombatState.Flee : CombatState.Fight, brain.State);
        if (runs) Play.Until(() => Vector3.Distance(bot.Transform.Position, friend.Position) > 15, seconds: 8);
    }

    [Fact]
    public void LeavingABattleEarlyPaysNothingAndRemovesAllItsObjects()
    {
        using var game = ShooterGame.InLobby();
        var (credits, before) = (ShooterGame.Account.Credits, Scene.Roots.Select(top => top.Name).ToList());
        BotMatch.Enter("sandpit", GameMode.Squad, gameTime: 12);
        RunningGame.Wait(14);
        Tell(Message.Disconnect);
        ShooterGame.WaitForScene("scenes/lobby");
        RunningGame.Wait(12);
        Assert.Equal((credits, null), (ShooterGame.Account.Credits, ActionServices.GameRules));
        Assert.Empty(Scene.Roots.Select(top => top.Name).Except(before));
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData("sandpit")]
    [InlineData("last_toy")]
    [InlineData("playroom")]
    [InlineData("tank_pit")]
    [InlineData("pool")]
    public void BotsFinishAShortMatchWithoutGettingStuck(string map)
    {
        using var game = ShooterGame.InLobby(LobbyOf(map));
        RunMatch(map, GameMode.Squad, gameTime: map == "last_toy" ? null : 60);
        Assert.Empty(game.Errors);
    }

    [Fact(Explicit = true)]
    public void TwentyBotMatchesOnAllMapsDoNotLeakMemory()
    {
        using var game = ShooterGame.InLobby();
        List<long> memory = [];
        foreach (var mode in (GameMode[])[GameMode.Squad, GameMode.Duet, GameMode.Solo, GameMode.Squad])
        {
            foreach (var map in maps)
            {
                if (Scene.Name != LobbyOf(map)) SceneNavigator.GoTo(LobbyOf(map));
                ShooterGame.WaitForScene(LobbyOf(map));
                RunMatch(map, mode);
            }
            Assert.Empty(game.Errors);
            game.Lines.Clear();
            memory.Add(GC.GetTotalMemory(forceFullCollection: true) >> 10);
        }
        output.WriteLine($"KB after each round: {string.Join(", ", memory)}");
        // Pools and caches fill in the first rounds. A leaked battle takes more than a megabyte.
        Assert.InRange(memory[^1] - memory[^2], long.MinValue, 1536);
    }

    static string LobbyOf(string map) => map == "pool" ? "scenes/boats" : "scenes/lobby";

    /// <summary>Runs a match of bots and checks its course, scores and reward. Both teams must score, except where respawns, players or time are too few.</summary>
    void RunMatch(string map, GameMode mode, int? gameTime = null)
    {
        var credits = ShooterGame.Account.Credits;
        var match = BotMatch.Run(map, mode, gameTime);
        var result = Assert.Single(match.Results);
        output.WriteLine($"{map} {mode}: {result.Get<BattleResult>(0)} {string.Join(':', match.Scores)} after {match.Seconds:0} s {string.Join("; ", match.Faults)}");
        Assert.Empty(match.Faults);
        Assert.Equal(credits + result.Get<List<StatisticItem>>(0)![^1].Value, ShooterGame.Account.Credits);
        if (map == "last_toy") Assert.Equal(0, match.Returns);
        else Assert.NotEqual(0, match.Returns);
        Assert.NotEqual(0, match.Scores.Sum());
        if (map != "last_toy" && mode != GameMode.Solo && (gameTime == null || map == "sandpit")) Assert.DoesNotContain(0, match.Scores);
    }
}
