namespace Action.Tests;

/// <summary>Filling a room with bots.</summary>
public sealed class DispatcherTests : EmptyFloor
{
    readonly Room room;
    readonly Hub hub;
    readonly AIDispacther dispatcher;

    public DispatcherTests()
    {
        room = Add<Room>();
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
    public void TheCountdownFillsPlacesAndEndsTheSlowFilling(int secondsLeft, int players, int bots)
    {
        room.PlayersCount = players;
        room.Event(Message.JoinRoom);
        room.Event(Message.NetMessageReceive, NetEvent.PrepareToStartBattle, secondsLeft);
        Play.Wait(11);
        Assert.Equal((bots, bots), (dispatcher.CurrentBots, room.Checks));
    }

    [Fact]
    public void BotsJoinSlowlyUpToTheirNumberAndComeIntoTheLevelOneByOneAndOnlyOnce()
    {
        room.PlayersCount = 6;
        dispatcher.maxBots = 2;
        room.Event(Message.JoinRoom);
        Play.Wait(11);
        Assert.Equal(0, dispatcher.CurrentBots);
        room.PlayersCount = 4;
        Play.Wait(31);
        Assert.Equal([["bot_0", 8001], ["bot_1", 8002]], hub.Heard.Where(one => one.Message == Message.Connected).Select(one => one.Parameters));

        hub.Event(Message.LevelLoaded);
        Play.Wait(2.9);
        Assert.Equal([1], room.Spawned);
        Play.Wait(4);
        room.Event(Message.NetMessageReceive, NetEvent.PrepareToStartBattle, 1);
        hub.Event(Message.LevelLoaded);
        Assert.Equal([1, 1], room.Spawned);
    }

    sealed class Room : StaticBehaviour, IConnector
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
