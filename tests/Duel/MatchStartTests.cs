using Vrex.BOTS;
using Vrex.Duel;

namespace Duel.Tests;

/// <summary>Tests the bots of a new room and the curtain before the start. The game has no matches yet, so stubs stand in for the connector and the master.</summary>
public sealed class MatchStartTests : IDisposable
{
    const int Waiting = 3, Playing = 1;

    readonly DuelGame game = new(("SystemInstantiator/Network.json", """{ "MatchStartTests.StubConnector": {}, "MatchStartTests.StubMaster": {} }"""));

    static Curtain Curtain => Scene.FindComponent<Curtain>()!;
    static float Height => Curtain.Transform.Position.Y;

    public void Dispose() => game.Dispose();

    [Fact]
    public void EachNewRoomGetsFiveArmedBotsThatSearchForEnemies()
    {
        var connector = Scene.FindComponent<StubConnector>()!;
        connector.Event(Message.CreateRoom);
        connector.Event(Message.CreateRoom);

        Assert.Equal(10, connector.Spawned.Count);
        Assert.InRange(connector.Spawned.DistinctBy(bot => bot.Weapon).Count(), 2, 10);
        Assert.All(connector.Spawned, bot =>
        {
            var brain = Assert.IsType<AICrestmoll>(bot.Unit.Get<IUnitController>()!.AI);
            Assert.Equal((1, true, true), (bot.Team, brain.Main, DuelGame.Weapons.Contains(bot.Weapon)));
            Assert.IsType<SearchAction>(brain.GetBehaviour(AIStatus.Calmness)!.PriorityAction);
            Assert.EndsWith("[REMOTE]", bot.Unit.Name);
        });
    }

    [Theory]
    [InlineData(2.5f, Waiting, -10), InlineData(2.5f, GamePhase.WaitingForStart, -10), InlineData(3f, Waiting, 0), InlineData(2.5f, Playing, 0)]
    public void TheCurtainFallsInTheLastSecondsBeforeTheStart(float left, object phase, float height)
    {
        Tell(Message.Timer, left, phase);
        Play.Wait(0.9);
        Assert.Equal(0, Height);
        Play.Wait(3);
        Assert.Equal(height, Height);
    }

    [Fact]
    public void TheCurtainFallsOnlyOnceAndRestoringItStopsTheFall()
    {
        for (var left = 2f; left >= 0; left--, Play.Wait(1)) Tell(Message.Timer, left, Waiting);
        Tell(Message.GamePhase, Playing);
        Play.Wait(4);
        Assert.Equal(-10, Height);

        Tell(Message.GamePhase, Waiting);
        Tell(Message.GamePhase, Playing);
        Play.Wait(2);
        Assert.Equal(-5, Height, 0.2);
        Tell(Message.GamePhase, Waiting);
        Play.Wait(2);
        Assert.Equal(0, Height);
    }

    [Fact]
    public void ACurtainWithAnAnimatorSetsItsStateAndDoesNotMove()
    {
        var animator = Curtain.animator = Curtain.Object.Add<Animator>();
        Tell(Message.GamePhase, Playing);
        Play.Wait(2);
        Assert.Equal((1, 0), (animator.ValueOf("State"), Height));
        Tell(Message.GamePhase, Waiting);
        Assert.Equal(0, animator.ValueOf("State"));
    }

    static void Tell(Message message, params object?[] parameters) => ExtensionsBase.Event(StaticType.Master, message, parameters);

    /// <summary>Service whose messages report the phase and the remaining time.</summary>
    public sealed class StubMaster : StaticBehaviour
    {
        public override StaticType StaticType => StaticType.Master;
    }

    /// <summary>Connection that creates units locally and remembers them.</summary>
    public sealed class StubConnector : StaticBehaviour, IConnector
    {
        public override StaticType StaticType => StaticType.Connector;
        public List<(int Team, string Weapon, SceneObject Unit)> Spawned { get; } = [];
        public bool IsMaster => true;
        public int PlayersCount => Spawned.Count;
        public int MaxPlayersCount => int.MaxValue;

        public void CheckOnStart() { }

        public SceneObject SpawnWithTeam(int team, string weaponId)
        {
            var unit = Resources.Load<Template>("Prefabs/Units/unit")!.Create();
            unit.Add<NetObjectsDisabler>();
            Spawned.Add((team, weaponId, unit));
            return unit;
        }
    }
}
