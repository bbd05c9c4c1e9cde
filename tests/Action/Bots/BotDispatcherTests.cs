namespace Action.Tests;

/// <summary>Tests how a match is filled with bots.</summary>
public sealed class BotDispatcherTests : EmptyScene
{
    readonly StubConnector connector;
    readonly Hub hub;
    readonly AIDispacther dispatcher;

    public BotDispatcherTests()
    {
        connector = Add<StubConnector>();
        hub = Add<Hub>();
        dispatcher = Add<AIDispacther>();
        Play.Frames(1);
    }

    [Theory]
    [InlineData(11, 1, 0)]
    [InlineData(5, 1, 3)]
    [InlineData(5, 7, 3)]
    [InlineData(5, 6, 1)]
    [InlineData(1, 1, 9)]
    [InlineData(1, 12, 0)]
    public void TheCountdownFillsFreePlacesWithBotsAndStopsTheSlowFilling(int secondsLeft, int players, int bots)
    {
        connector.PlayersCount = players;
        connector.Event(Message.JoinRoom);
        connector.Event(Message.NetMessageReceive, NetEvent.PrepareToStartBattle, secondsLeft);
        Play.Wait(11);
        Assert.Equal((bots, bots), (dispatcher.CurrentBots, connector.Checks));
    }

    [Fact]
    public void BotsJoinUpToTheirLimitAndEnterTheLevelOneAfterAnother()
    {
        connector.PlayersCount = 6;
        dispatcher.maxBots = 2;
        connector.Event(Message.JoinRoom);
        Play.Wait(11);
        Assert.Equal(0, dispatcher.CurrentBots);
        connector.PlayersCount = 4;
        Play.Wait(31);
        Assert.Equal([["bot_0", 8001], ["bot_1", 8002]], hub.Heard.Where(one => one.Message == Message.Connected).Select(one => one.Parameters));

        hub.Event(Message.LevelLoaded);
        Play.Wait(2.9);
        Assert.Equal([1], connector.Spawned);
        Play.Wait(4);
        connector.Event(Message.NetMessageReceive, NetEvent.PrepareToStartBattle, 1);
        hub.Event(Message.LevelLoaded);
        Assert.Equal([1, 1], connector.Spawned);
    }

    sealed class StubConnector : StaticBehaviour, IConnector
    {
        public override StaticType StaticType => StaticType.Connector;
        public bool IsMaster => true;
        public int PlayersCount { get; set; }
        public int MaxPlayersCount => 10;
        public int Checks { get; private set; }
        public List<int> Spawned { get; } = [];

        public void CheckOnStart() => Checks++;

        public SceneObject? SpawnWithTeam(int team, string weaponId)
        {
            Spawned.Add(team);
            return null;
        }
    }
}
