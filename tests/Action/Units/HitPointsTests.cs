namespace Action.Tests;

public sealed class HitPointsTests : LocalMatch
{
    [Theory]
    [InlineData("Head", ColliderForm.Ball, 60, true)]
    [InlineData("Head", ColliderForm.Capsule, 60, false)]
    [InlineData("head", ColliderForm.Ball, 6, true)]
    [InlineData("Rear", ColliderForm.Box, 12, false)]
    [InlineData("Left", ColliderForm.Box, 9, false)]
    [InlineData("Foot", ColliderForm.Box, 3, false)]
    public void DamageDependsOnTheNameOfTheBodyPartAndAHeadshotOnItsShape(string name, ColliderForm form, float damage, bool headshot)
    {
        var (shooter, victim) = (Unit("Ann", 0), Unit("Bob", 1, parts: (name, form)));
        victim.AddSubscriber(heard);
        Shoot(shooter, victim, 6.9f, part: 1);
        Assert.Equal(100 - damage, victim.HitPoints.current);

        Shoot(shooter, victim, 500, part: 1);
        Assert.Equal([1, victim.ViewID, shooter.ViewID, headshot, DestroyType.HPSystem], Heard(Message.Destroy).Single());
    }

    [Fact]
    public void DamageIsARandomWholeNumberWithinItsRange()
    {
        var victim = Unit("Bob", 1);
        HashSet<float> taken = [];
        for (var i = 0; i < 200; i++)
        {
            victim.HitPoints.Refresh();
            victim.Process(-1, Add<Collider>(), Attack(10, 14), default, 0);
            taken.Add(100 - victim.HitPoints.current);
        }
        Assert.Equal([10, 11, 12, 13], taken.Order());
    }

    [Theory]
    [InlineData(false, 0, 100)]
    [InlineData(true, 0, 70)]
    [InlineData(false, -1, 70)]
    public void TeammatesAreHurtOnlyWithTeamDamageButAnAttackWithoutATeamHurtsEveryone(bool teamDamage, int attacker, float left)
    {
        master.TeamDamage = teamDamage;
        var victim = Unit("Ann", 0);
        victim.Process(-1, victim.colliders[0], Attack(30), default, attacker);
        Assert.Equal(left, victim.HitPoints.current);
    }

    [Fact]
    public void ThePlayerDiesOnceAndRespawnsAfterSevenSecondsAtAPointOfTheTeam()
    {
        Add<Spawn>(spawn => spawn.Team = 0, at: new(30, 0, 0));
        Add<Spawn>(spawn => spawn.Team = 1, at: new(-30, 0, 0));
        var (player, enemy) = (Unit("Ann", 0, isMine: true), Unit("Bob", 1));
        var reach = new SceneObject("Reach", player.Transform) { Layer = Layers.Named(UnitLayers.PickUp) };
        player.AddSubscriber(heard);
        Shoot(enemy, player, 150);
        Shoot(enemy, player, 150);
        Assert.False(player.Damage(enemy.ViewID, 0, 10));
        Assert.Equal((-50, UnitLayers.Dead), (player.HitPoints.current, Layers.NameOf(player.Object.Layer)));
        Assert.Equal([Message.Destroy, Message.Hit], heard.Heard.Select(one => one.Message));

        Play.Wait(6.9);
        Assert.True(player.IsDead);
        Play.Wait(0.2);
        Assert.Equal((30, Message.Respawn), (player.Transform.Position.X, heard.Heard[^1].Message));
        Assert.Equal((UnitLayers.LocalPlayer, UnitLayers.PickUp), (Layers.NameOf(player.Object.Layer), Layers.NameOf(reach.Layer)));
        Assert.Equal([[ResultContext.PlayerDead, true], [false]], Shown(Message.Result));
        Assert.Equal([-50, 100], Shown(Message.ParameterChanged).Select(shown => shown.Get<float>(0)));

        Shoot(enemy, player, 10);
        Assert.Equal(90, player.HitPoints.current);
        Assert.DoesNotContain(play.Lines, line => line.Level != LogLevel.Info);
    }

    /// <summary>In the last case, temporary hit points end after all others were shot away.</summary>
    [Theory]
    [InlineData(ImpactType.Permanent, -1, 0, 0)]
    [InlineData(ImpactType.Timer, -1, 0, 0)]
    [InlineData(ImpactType.Periodic, -0.4f, 0, 2)]
    [InlineData(ImpactType.Timer, 0.5f, 60, 1)]
    public void AUnitKilledByAnImpactRespawnsWithFullHitPoints(ImpactType type, float share, float damage, float diesAfter)
    {
        var player = Unit("Ann", 0, isMine: true);
        player.HitPoints.current -= damage;
        player.AddSubscriber(heard);
        Impose(player, type, share, seconds: 1);
        player.Damage(HitPointsSystem.Nobody, 0, damage);
        Play.Wait(Math.Max(diesAfter - 0.1, 0));
        Assert.Equal(diesAfter == 0, player.IsDead);

        Play.Wait(0.2);
        Assert.True(player.IsDead);
        Play.Wait(HitPointsSystem.RespawnSeconds);
        Assert.Equal((false, 100), (player.IsDead, player.HitPoints.current));
        Assert.Equal([[ResultContext.PlayerDead, true], [false]], Shown(Message.Result));
        Assert.Equal([1, 1], new[] { Message.Destroy, Message.Respawn }.Select(message => Heard(message).Count()));
    }

    [Fact]
    public void HealingADeadUnitDoesNotChangeItsRespawn()
    {
        var player = Unit("Ann", 0, isMine: true);
        Impose(player, ImpactType.Periodic, 0.4f, seconds: 1);
        Impose(player, ImpactType.Timer, -0.5f, seconds: 9);
        player.Damage(HitPointsSystem.Nobody, 0, 100);
        Play.Wait(HitPointsSystem.RespawnSeconds - 0.1);
        Assert.True(player.IsDead);
        Assert.False(player.Damage(HitPointsSystem.Nobody, 0, 10));

        Play.Wait(5);
        Assert.Equal((false, 100), (player.IsDead, player.HitPoints.current));
    }

    [Fact]
    public void TheShownHitPointsFollowAnImpactToItsEnd()
    {
        var player = Unit("Ann", 0, isMine: true);
        Impose(player, ImpactType.Periodic, -0.1f, seconds: 1);
        Impose(player, ImpactType.Timer, -0.3f, seconds: 1.5f);
        Play.Wait(3);
        Assert.Equal([90, 60, 50, 80, 70], Shown(Message.ParameterChanged).Select(shown => MathF.Round(shown.Get<float>(0))));
    }

    [Fact]
    public void OnlyThePlayersHitsAreShownAndCounted()
    {
        var player = Unit("Ann", 0, isMine: true);
        var ally = Unit("Al", 0);
        var enemy = Unit("Bob", 1);
        enemy.AddSubscriber(heard);
        Shoot(ally, enemy, 70);
        Assert.Empty(hub.Heard);

        Shoot(player, enemy, 45);
        Assert.Equal([(30f, ally.Transform), (-15f, player.Transform)], Heard(Message.Hit).Select(hit => (hit.Get<Clamper>(0)!.current, hit.Get<Transform>(0)!)));
        Assert.Equal(["iHit", 30], Shown(Message.BattleAchieveRequest).Single());
        Assert.Equal([30f, Vector3.Zero, enemy.Transform, ColliderType.Body], Shown(Message.Hit).Single());
        Assert.Equal((30, 1), (statistics.GetItem(StatisticParameter.Damage, 0), statistics.GetItem(StatisticParameter.Hits, 0)));
    }

    [Fact]
    public void DamageIsAppliedOnceWhetherItComesFromHereOrFromOtherParticipants()
    {
        var unit = Unit("Bob", 1);
        unit.Damage(7, 1, 10);
        network.Event(Message.NetMessageReceive, NetEvent.Damage, unit.ViewID, 25f, 7, 1);
        network.Event(Message.NetMessageReceive, NetEvent.Damage, 99, 25f, 7, 1);
        Assert.Equal(65, unit.HitPoints.current);
        Assert.Equal(["Hp system '99' is not found"], play.Errors);

        network.Event(Message.NetMessageReceive, NetEvent.Respawn, unit.ViewID, new Vector3(1, 2, 3), Quaternion.Identity);
        Assert.Equal((100, new Vector3(1, 2, 3)), (unit.HitPoints.current, unit.Transform.Position));
    }

    [Fact]
    public void DestroyingAUnitRemovesOnlyItsOwnHitPointsFromTheRegistry()
    {
        var unknown = Add<HitPointsSystem>();
        unknown.HitPoints.current = 100;
        Unit("Bob", 1).Object.Destroy();
        Play.Frames(1);

        network.Event(Message.NetMessageReceive, NetEvent.Damage, HitPointsSystem.NoView, 25f, 7, 1);

        Assert.Equal(75, unknown.HitPoints.current);
    }

    [Theory]
    [InlineData(typeof(MyHPSystemProcessor), 94.0, 0)]
    [InlineData(typeof(LocalHPSystemProcessor), 88.0, 1)]
    [InlineData(typeof(RemoteHPSystemProcessor), 87.0, 0)]
    public void EachHitPointsProcessorCalculatesItsOwnDamageAndSparesTeammates(Type kind, float left, int numbersShown)
    {
        var player = Unit("Ann", 0, isMine: true);
        var friend = Unit("Bea", 1);
        var victim = Unit("Bob", 1, parts: ("Rear", ColliderForm.Box));
        victim.Processor = (IHPSystemProcessor)Activator.CreateInstance(kind)!;
        victim.AddSubscriber(heard);
        victim.Processor.Process(friend.ViewID, victim.colliders[1], Attack(6.5f), 1);
        Shoot(player, victim, 6.5f, part: 1);
        Assert.Equal((left, numbersShown, 1), (victim.HitPoints.current, Shown(Message.Hit).Count, Heard(Message.Hit).Count()));

        Shoot(player, victim, 200);
        Shoot(player, victim, 200);
        Assert.Single(Heard(Message.Destroy));
    }

    [Fact]
    public void ARespawnerResetsAndActivatesItsUnit()
    {
        var unit = Unit("Bob", 1).Object;
        var respawner = unit.Add<UnitRespawner>();
        var part = unit.Add<Resettable>();
        respawner.AddSubscriber(heard);
        unit.Active = false;
        respawner.Reaction(Message.Destroy, []);
        respawner.Reaction(Message.Respawn, []);
        Assert.Equal((true, 1, 1), (unit.Active, part.Resets, respawner.Team));
        Assert.Equal([true], Heard(Message.Respawn).Single());
    }

    [Theory]
    [InlineData(true, null, "[MINE]")]
    [InlineData(true, true, "[AI]")]
    [InlineData(false, false, "[REMOTE]")]
    [InlineData(false, null, "[REMOTE]")]
    public void FirstPersonPartsAreShownOnlyToThePlayerWhoControlsTheUnit(bool isMine, bool? mainBrain, string mark)
    {
        var unit = Unit("Ann", 0, isMine).Object;
        var (arms, body) = (new SceneObject("Arms", unit.Transform), new SceneObject("Body", unit.Transform));
        if (mainBrain is { } main) unit.Add<Vrex.BOTS.CombatAI>().Main = main;
        unit.Add<NetObjectsDisabler>(parts => (parts.mineObjects, parts.otherObjects) = ([arms], [body])).Init();
        var own = mark == "[MINE]";
        Assert.Equal(($"Ann{mark}", own, !own), (unit.Name, arms.Active, body.Active));
        Assert.Equal(own ? UnitLayers.LocalPlayer : UnitLayers.RemotePlayer, Layers.NameOf(body.Layer));
    }

    [Fact]
    public void ANetPlayerReturnsItsIdOnceItsNetworkStateWasRead()
    {
        var player = Add<SimpleNetPlayer>();
        var handler = player.Object.Add<HitPointsSystemHandler>();
        Assert.Equal((true, 0, ""), (player.IsLocal, player.TeamID, player.NickName));

        var sync = player.Object.Add<LocalSync>(sync => sync.Team = 1);
        Assert.Equal(0, handler.OwnerID);
        Assert.Equal((1, sync.ViewID), (handler.Team, handler.OwnerID));
        Assert.NotEqual(0, sync.ViewID);
    }

    [Fact]
    public void ATeamControllerSetsTheTeamOfAllPartsButTheHitPoints()
    {
        var unit = Unit("Ann", 0);
        var gun = new SceneObject("Gun", unit.Transform).Add<WeaponBehavior>();
        unit.Object.Add<TeamController>(sides => sides.team = 3);
        Play.Frames(1);
        Assert.Equal((3, 0), (gun.Team, unit.Team));
    }

    [Theory]
    [InlineData(InteractDamageType.StaticCollision, 4, true)]
    [InlineData(InteractDamageType.DynamicCollision, 8, true)]
    [InlineData(InteractDamageType.DynamicCollision, 5, false)]
    [InlineData(InteractDamageType.Explosion, 8, false)]
    public void ADangerousPropKillsOnContactOrOnlyAboveItsSpeed(InteractDamageType kind, float speed, bool kills)
    {
        var unit = Unit("Ann", 0);
        var prop = Add<Collider>(at: new(-3, 0, 0)).Object;
        prop.Add<SettingsContainer>().SetSetting(SettingName.Speed, new(5));
        prop.Add<Body>(body => body.HasGravity = false).Velocity = new(speed, 0, 0);
        prop.Add<DamageableObject>(harm => harm.damageType = kind);
        Play.Wait(1);
        Assert.Equal(kills, unit.IsDead);
    }

    [Fact]
    public void AnExplodingPropHurtsBothTeamsAndSetsOffTheNext()
    {
        Add<ExplosionSystem>(blasts => blasts.mask = UnitLayers.Shootable);
        var (ann, bob) = (Unit("Ann", 0), Unit("Bob", 1));
        bob.Transform.Position = new(7, 0, 0);
        var (first, second) = (Can(2), Can(5));
        Play.Frames(3);
        first.GetDamage(ann.ViewID, 20, default);
        Play.Wait(0.5);
        Assert.Equal((70, 70, false), (ann.HitPoints.current, bob.HitPoints.current, second.Object.Active));

        static CrashableObject Can(float x)
        {
            var can = Add<Collider>(at: new(x, 0, 0)).Object;
            can.Add<SettingsContainer>().settings = new() { [SettingName.HP] = new(20), [SettingName.Damage] = new(30, 30, 30), [SettingName.Radius] = new(3) };
            can.Add<DamageableObject>(harm => harm.damageType = InteractDamageType.Explosion);
            return can.Add<CrashableObject>();
        }
    }

    [Fact]
    public void TheLocalNetworkAnswersRequestsToBreakPropsAndWalls()
    {
        var props = Add<CrashableContainer>();
        var walls = Add<FracturedContainer>();
        var crate = Add<CrashableObject>();
        var wall = Add<FracturedObject>(wall => wall.Id = 4);
        var pieces = new[] { 0, 3, 6 }.Select(height => Add<Body>(piece => piece.Kind = BodyKind.Kinematic, at: new(0, height, 0))).ToList();
        foreach (var piece in pieces) piece.Transform.SetParent(wall.Transform);
        Play.Frames(1);
        props.DestroyRequest(crate.Id);
        walls.ExplosionRequest(4, new(1, 3, 0), 300, 2);
        Play.Wait(0.2);
        Assert.False(crate.Object.Active);
        Assert.Equal([BodyKind.Kinematic, BodyKind.Dynamic, BodyKind.Dynamic], pieces.Select(piece => piece.Kind));
        Assert.Equal([0, -3, 0], pieces.Select(piece => MathF.Round(piece.Velocity.X)));
    }

    /// <summary>Applies an impact to the hit points. A periodic one is applied three times.</summary>
    static void Impose(HitPointsSystem unit, ImpactType type, float share, float seconds)
    {
        var delta = new Settings { [SettingName.HP] = new(share, share, share) };
        unit.Object.GetOrAdd<BuffInteractor>().Interact(new ImpactFactory().Create([type, delta, seconds, 3])!);
    }

    sealed class Resettable : Component, IResettable
    {
        public int Resets { get; private set; }

        public void Reset() => Resets++;
    }
}
