using Vrex.BOTS;

namespace Action.Tests;

public sealed class BotTests : IDisposable
{
    /// <summary>Level with a wall between the origin and z = 20, a zigzag with more corners than a bot stores, and a closed pen.</summary>
    const string Level = """
        { "children": [
          { "name": "Ground", "NavigationArea": { "size": [80, 80], "cell": 0.5, "blockedBy": "Wall" } },
          { "name": "Wall", "layer": "Wall", "Collider": { "size": [16, 4, 1] }, "copies": [[0, 0, 10], [-10, 0, -6], [-18, 0, -10], [-10, 0, -14], [-18, 0, -18]] },
          { "name": "Pen", "layer": "Wall", "Collider": { "size": [9, 4, 1] }, "copies": [[25, 0, -4], [25, 0, 4], [21, 0, 0, 90], [29, 0, 0, 90]] },
          { "use": "Prefabs/Services/Navigation" },
          { "use": "Prefabs/Services/ActionsFactory" },
          { "name": "Ways", "WaysContainer": {} },
          { "name": "Line", "tag": "Way", "children": [{ "name": "Point", "copies": [[0, 0, 0], [3, 0, 0], [6, 0, 0], [9, 0, 0]] }] }
        ] }
        """;

    readonly Play play = new(("level.json", Level));

    public BotTests()
    {
        Gallery.GalleryScenes.Mount();
        Play.Open("level");
    }

    public void Dispose() => play.Dispose();

    [Fact]
    public void ActionsRunByPriorityAndAFreePriorityIsReused()
    {
        var brain = Bot().Also(bot => bot.Controller!.Enabled = false);
        var first = Rest();
        var second = Rest();
        var third = Rest();
        var late = Rest();
        foreach (var action in new[] { first, second, third }) brain.AddAction(AIStatus.Calmness, action);
        brain.AddAction(AIStatus.Aggression, new Attack());

        brain.Tick();
        Assert.False(first.Begun);
        brain.Tick();
        Assert.True(first.Ended);

        brain.AddAction(AIStatus.Calmness, late);
        brain.Tick();
        brain.Enabled = false;
        brain.Tick();
        Assert.False(late.Begun);
        brain.Enabled = true;
        brain.Tick();
        Assert.Equal((0, true, false), (late.Priority, late.Ended, second.Begun));

        for (var i = 0; i < 20; i++) brain.Tick();
        Assert.True(third.Ended);
        Assert.False(brain.GetBehaviour(AIStatus.Aggression)!.PriorityAction!.Begun);

        RestAction Rest() => new(0, brain);
    }

    [Fact]
    public void ActionsClearedBeforeTheFirstTickNeverRun()
    {
        var brain = Bot();
        var search = ActionsFactory.CreateSearch(enemy: false, 0, brain);
        brain.AddAction(AIStatus.Calmness, search);
        brain.ClearActions();
        Play.Wait(1);
        Assert.False(search.Begun);
    }

    [Fact]
    public void ASearchStartsAfterItsDelayAndEndsWhenSomethingIsFound()
    {
        var unit = Unit();
        var brain = new Seeker(unit.Object);
        unit.AI = brain;
        var search = Do(brain, ActionsFactory.CreateAction(AIAction.Search, 1f, brain, true)!);
        Play.Wait(1);
        Assert.Empty(brain.Asked);
        Play.Until(() => search.Ended);
        Assert.Equal([true, true, true], brain.Asked);
    }

    [Theory]
    [InlineData(30, 0, 20)]
    [InlineData(60, 0, 20)]
    [InlineData(144, 0, 20)]
    [InlineData(30, -14, -22)]
    [InlineData(144, -14, -22)]
    public void AFastBotWalksAroundWallsToItsExactGoal(int rate, float x, float z)
    {
        Play.FrameRate = rate;
        var brain = Bot(speed: 10);
        var walk = Do(brain, new MovementAction(new(x, 0, z), 0.25f, brain));
        Play.Until(() => walk.Ended, seconds: 6);
        Play.Wait(0.5);
        Assert.InRange(Vector3.Distance(walk.Point, brain.Transform.Position), 0, 0.3);
    }

    [Fact]
    public void TheStopDistanceAppliesToTheGoalButNotToCorners()
    {
        var brain = Bot();
        var walk = Do(brain, new MovementAction(new(0, 0, 15), 3, brain));
        Play.Until(() => walk.Ended, seconds: 6);
        Assert.InRange(Vector3.Distance(walk.Point, brain.Transform.Position), 2.4, 3);
    }

    [Fact]
    public void ABotArrivesAtTheEndOfAPathThatCannotReachItsGoal()
    {
        var brain = Bot();
        var walk = Do(brain, new MovementAction(new(25, 0, 0), 0.25f, brain));
        Play.Until(() => walk.Ended);
        Assert.InRange(Vector3.Distance(walk.Point, brain.Transform.Position), 4.5, 6);
    }

    [Fact]
    public void TwoBotsWithTheSameGoalStopPushingEachOther()
    {
        MovementAction[] walks = [.. new[] { Bot(new(-3, 0, 0)), Bot(new(3, 0, 0)) }.Select(brain => Do(brain, new MovementAction(Vector3.Zero, 0.05f, brain)))];
        Play.Until(() => walks.All(walk => walk.Ended), seconds: 12);
    }

    [Fact]
    public void APathIsRequestedEveryFourSecondsAndWithoutOneTheBotWalksStraight()
    {
        var navigation = new SceneObject("Stand-by").Add<Counting>();
        var brain = Bot(speed: 1);
        Do(brain, new MovementAction(new(15, 0, 0), 1, brain));
        Play.Wait(9);
        Assert.Equal(3, navigation.Asked);
        Assert.InRange(brain.Transform.Position.X, 8.6, 9);
    }

    [Theory]
    [InlineData(PatrolMode.PingPong, "1 2 3 2 1 0 1 2")]
    [InlineData(PatrolMode.Cycle, "1 2 3 0 1 2 3 0")]
    [InlineData(PatrolMode.OneWay, "1 2 3")]
    [InlineData(PatrolMode.Random, "1 2 3")]
    public void APatrolStartsAtTheNearestWaypointAndFollowsTheModeOfItsPath(PatrolMode mode, string points)
    {
        Play.Find("Line").Get<Way>()!.Mode = mode;
        var brain = Bot(new(3, 0, 1));
        brain.Unit.Add<AISettings>().SetWay(0);
        List<int> visited = [];
        brain.AddSubscriber(new Listener(aim => visited.Add((int)MathF.Round(aim.X / 3))));
        Play.Wait(70);
        Assert.Equal(points, string.Join(' ', visited.Where((point, i) => i == 0 || point != visited[i - 1]).Take(8)));
        Assert.Empty(play.Errors);
    }

    [Fact]
    public void PatrolsWithoutAnActionsFactoryLogOneError()
    {
        Scene.FindComponent<ActionsFactory>()!.Destroy();
        Play.Frames(1);
        for (var i = 0; i < 3; i++) Bot().Unit.Add<AISettings>().SetRandomWay();
        Bot().Unit.Add<AISettings>().SetWay(7);
        Play.Wait(1);
        Assert.Equal("Action is null for [Calmness] action  to unit", Assert.Single(play.Errors));
    }

    [Theory]
    [InlineData(true, true)]
    [InlineData(false, false)]
    public void OnlyAMainBotFollowsItsTargetAroundWallsAndArrives(bool main, bool arrives)
    {
        var brain = Bot().Also(bot => (bot.Main, bot.AttackDistance) = (main, 2));
        var follow = Do(brain, ActionsFactory.CreateFollow(Unit(new(0, 0, 16)), brain, -5));
        for (var i = 0; i < 600 && !follow.Ended; i++) Play.Frames(1);
        Assert.Equal(arrives, follow.Ended);
        Assert.InRange(brain.Transform.Position.Z, arrives ? 10.01f : float.MinValue, arrives ? float.MaxValue : 10);
    }

    [Theory]
    [InlineData(30)]
    [InlineData(144)]
    public void AFollowerStopsAtItsTarget(int rate)
    {
        Play.FrameRate = rate;
        var brain = Bot(speed: 10).Also(bot => bot.AttackDistance = 0.1f);
        Do(brain, ActionsFactory.CreateFollow(Spot(new(7, 0, 3)), brain, -1));
        Play.Wait(2);
        Assert.InRange(Vector3.Distance(new(7, 0, 3), brain.Transform.Position), 0, 0.11);
        Assert.Equal(Vector3.Zero, brain.PController!.Movement);
    }

    [Theory]
    [InlineData(20, false, false, true)]
    [InlineData(21, false, true, false)]
    [InlineData(41, false, true, true)]
    [InlineData(41, false, false, false)]
    [InlineData(21, true, true, true)]
    public void AFollowerFarBehindItsLeaderLosesItsCollider(float behind, bool neutral, bool before, bool after)
    {
        var brain = Bot().Also(bot => (bot.Neutral, bot.Collider!.Enabled) = (neutral, before));
        Assert.False(brain.Follow(new(behind, 0, 0)));
        Assert.Equal(after, brain.Collider!.Enabled);
    }

    [Theory]
    [InlineData(10, true)]
    [InlineData(-1, false)]
    public void ABotStopsWhenItsTargetIsDestroyed(float seconds, bool ends)
    {
        var brain = Bot();
        var target = Spot(new(-35, 0, 0));
        var follow = Do(brain, ActionsFactory.CreateFollow(target, brain, seconds));
        Play.Wait(1);
        Assert.NotEqual(Vector3.Zero, brain.PController!.Movement);
        target.Object.Destroy();
        Play.Wait(0.2);
        Assert.Equal((Vector3.Zero, ends), (brain.PController.Movement, follow.Ended));
    }

    [Fact]
    public void SettingTheOwnerOfABotChangesItsSpeedAndNotifiesTheDispatcher()
    {
        var dispatcher = new SceneObject("Dispatcher").Add<Dispatcher>();
        var brain = Bot(new(0, 2, 0), speed: 4);
        var leader = Unit(new(5, 0, 0));
        leader.Team = 3;
        brain.Owner = leader;
        Assert.Equal((4, 0, false), (brain.Controller!.Speed, brain.Transform.Position.Y, brain.Neutral));

        brain.Controller.SetAxis(1, 0);
        brain.Owner = null;
        Play.Frames(3);
        Assert.Equal((1, Vector3.Zero, true), (brain.Controller.Speed, brain.PController!.Movement, brain.Neutral));
        Assert.Equal([(-1, 3), (3, -1)], dispatcher.Changes);
        Assert.Same(dispatcher, ExtensionsBase.Instance((StaticType)58));
    }

    [Fact]
    public void NavigationReturnsAsManyCornersAsFitAndNoneWithoutAPath()
    {
        var navigation = ActionServices.Navigation!;
        var brain = new EmptyAI();
        var far = new Vector3(-14, 0, -22);
        var whole = navigation.GetWay(Vector3.Zero, far, brain)!;
        var corners = new Vector3[2];
        Assert.Equal((Vector3.Zero, far), (whole[0], whole[^1]));
        Assert.Equal(2, navigation.GetWayNonAlloc(Vector3.Zero, far, brain, corners));
        Assert.Equal(0, navigation.GetWayNonAlloc(new(90, 0, 0), far, brain, corners));
        Assert.Equal(whole[..2], corners);
        Assert.Null(navigation.GetWay(new(90, 0, 0), far, brain));
        Assert.Equal([new(1, 0, 1), new(1, 6, 1)], new Vector3[] { new(1, 4, 1), new(1, 6, 1) }.Select(navigation.GetPoint));
    }

    [Fact]
    public void IfATeamHasTwoNavigationMasksTheLastIsUsed()
    {
        var navigation = Scene.FindComponent<NavigationSystemMesh>()!;
        navigation.settings = [new() { Team = 1, mask = ["Wall"] }, new() { Team = 1, mask = ["Default", "Ground"] }];
        Assert.Equal(0b11, navigation.SettingsDictionary[1].Mask);
    }

    [Fact]
    public void TheAutoSpawnerCountsDownEveryTenSeconds()
    {
        var spawner = AIAutoSpawner.Create(new("Spawner"));
        Play.Wait(49);
        Assert.Equal(1, spawner.count);
        Play.Wait(22);
        Assert.Equal(0, spawner.count);
    }

    static T Do<T>(AI brain, T action) where T : AIActionBase
    {
        brain.AddAction(AIStatus.Calmness, action);
        return action;
    }

    static Transform Spot(Vector3 place) => new SceneObject("Spot").Transform.Also(spot => spot.Position = place);

    static PController Unit(Vector3 place = default) =>
        Resources.Load<Template>("Prefabs/Units/unit")!.Create().Also(unit => unit.Transform.Position = place).Get<PController>()!;

    static AI Bot(Vector3 place = default, float speed = 6)
    {
        var unit = Unit(place);
        unit.SettingsContainer.SetSetting(SettingName.Speed, new(speed, speed, speed));
        return new AI(unit.Object).Also(brain => unit.AI = brain);
    }

    sealed class Seeker(SceneObject unit) : AI(unit)
    {
        public List<bool> Asked { get; } = [];

        public override bool Search(bool enemy)
        {
            Asked.Add(enemy);
            return Asked.Count == 3;
        }
    }

    sealed class Listener(Action<Vector3> aimed) : ISubscriber
    {
        public string Description { get; set; } = "";

        public void Reaction(Message message, object?[] parameters)
        {
            if (message == Message.Aiming) aimed(parameters.Get<Vector3>(0));
        }
    }

    sealed class Counting : NavigationSystemAStar
    {
        public int Asked { get; private set; }

        public override int GetWayNonAlloc(Vector3 origin, Vector3 point, IAI ai, Span<Vector3> way)
        {
            Asked++;
            return base.GetWayNonAlloc(origin, point, ai, way);
        }
    }

    sealed class Dispatcher : AIDispatcherBase
    {
        public List<(int, int)> Changes { get; } = [];

        public override void SetOwner(int oldTeam, int newTeam, IAI bot) => Changes.Add((oldTeam, newTeam));
    }
}

file static class Preparing
{
    public static T Also<T>(this T thing, Action<T> prepare)
    {
        prepare(thing);
        return thing;
    }
}
