namespace Action.Tests;

public sealed class BreakablePropTests : IDisposable
{
    const string Level = """{ "children": [{ "name": "Colliders", "CollidersContainer": {} }, { "use": "Crate", "copies": [[0, 1, 0], [5, 1, 0]] }] }""";

    const string Crate = """
        {
          "Collider": {},
          "SettingsContainer": { "settings": { "list": [{ "settingName": "HP", "value": { "current": 100, "max": 100 } }] } },
          "CrashableObject": { "crashModels": ["Wreck"], "disableCrashModelDelay": 2 },
          "children": [{ "name": "Wreck", "active": false, "children": [{ "name": "Plank", "rect": { "offset": [0, 2, 0] }, "Body": {}, "Collider": {} }] }]
        }
        """;

    readonly Play play = new(("level.json", Level), ("Crate.json", Crate));
    readonly Hub hub = new SceneObject("Hub").Add<Hub>();
    readonly Network network = new SceneObject("Network").Add<Network>();
    readonly CrashableContainer registry = new SceneObject("Props").Add<CrashableContainer>();
    readonly CrashableObject crate, other;

    public BreakablePropTests()
    {
        Gallery.GalleryScenes.Mount();
        Play.Open("level");
        (crate, other) = Scene.FindComponents<CrashableObject>() is [var first, var second] ? (first, second) : throw new InvalidOperationException();
    }

    IEnumerable<string> Warnings => play.Lines.Where(line => line.Level == LogLevel.Warning).Select(line => line.Text);

    public void Dispose() => play.Dispose();

    [Fact]
    public void APropBreaksOnceWhenNoHitPointsAreLeft()
    {
        var heard = new Receiver();
        crate.AddSubscriber(heard);
        Assert.Equal([false, true, false], Enumerable.Range(0, 3).Select(_ => crate.GetDamage(0, 60, default)));
        crate.Death();
        Assert.Equal((-20, 100, false), (Left(crate), crate.HP, crate.Object.Active));
        Assert.Equal([DestroyType.CrashableObject], Assert.Single(heard.Heard).Parameters);
    }

    [Fact]
    public void AHitOnAColliderDamagesItsPropByTheUsualDamage()
    {
        var pieces = crate.Object.Add<Pieces>();
        var collider = crate.Get<Collider>()!;
        ActionServices.CollidersContainer!.GetCollider(collider)!.Process(1, collider, new() { [SettingName.Damage] = new(10, 25, 40) }, default, 0);
        Assert.Equal((75, 250), (Left(crate), pieces.Force));
    }

    [Fact]
    public void TheWreckFallsDisappearsAndIsRestored()
    {
        var plank = crate.Object.Find("Wreck/Plank")!;
        for (var round = 0; round < 2; round++)
        {
            crate.GetDamage(0, 100, default);
            Play.Wait(1.5);
            Assert.True(plank.ActiveInScene);
            Assert.InRange(plank.Transform.Position.Y, float.MinValue, -0.01f);
            hub.Reaction(Message.ToHangar, []);
            Play.Frames(3);
            Assert.Equal((100, true, false, new Vector3(0, 3, 0)), (Left(crate), crate.Object.Active, plank.ActiveInScene, plank.Transform.Position));
        }
        crate.Death();
        Play.Wait(2.1);
        Assert.False(plank.ActiveInScene);
        Assert.Empty(play.Errors);
    }

    [Fact]
    public void DestroyingAPropRemovesItFromTheRegistriesAndDestroysItsWreck()
    {
        var wreck = crate.Object.Find("Wreck")!;
        var collider = crate.Get<Collider>()!;
        crate.Death();
        crate.Object.Destroy();
        Play.Frames(2);
        hub.Reaction(Message.ToHangar, []);
        Assert.False(wreck.IsAlive() || registry.DestroyRequest(crate.Id));
        Assert.Null(ActionServices.CollidersContainer!.GetCollider(collider));
        Assert.Empty(play.Errors);
    }

    [Fact]
    public void CopiedPropsHaveTheirOwnIdsAndBreakWhenTheNetworkAnswers()
    {
        Assert.Equal(crate.Id + 1, other.Id);
        Assert.True(registry.DestroyRequest(other.Id));
        Assert.True(other.Object.Active);
        network.Answer(Message.DestroyObjectRequest, Message.DestroyObjectReceive);
        Assert.Equal((true, false), (crate.Object.Active, other.Object.Active));
    }

    [Fact]
    public void TheSinglePlayerRegistrySendsNoRequestsAndRefusesPropsWithoutAnId()
    {
        var single = new SceneObject("Single").Add<CrashableContainerSingle>();
        single.AddCrashableObject(crate);
        Assert.False(single.DestroyRequest(crate.Id));
        other.Id = -1;
        single.AddCrashableObject(other);
        single.DestroyReceive(-1);
        Assert.True(other.Object.Active);
        Assert.Contains("has '-1' id", Assert.Single(play.Errors));
    }

    [Theory]
    [InlineData(MapType.Battle, false)]
    [InlineData(MapType.Hangar, true)]
    public void OnlyLoadingTheHangarClearsTheRegistryOfProps(MapType type, bool staysWhole)
    {
        hub.Reaction(Message.LevelLoaded, [new ReferenceScene { MapType = type }]);
        registry.DestroyReceive(crate.Id);
        Assert.Equal((staysWhole, staysWhole), (crate.Object.Active, Warnings.Any()));
    }

    [Fact]
    public void AFracturedObjectExplodesWhenTheNetworkAnswers()
    {
        var fractured = new SceneObject("Fractured").Add<FracturedContainer>();
        var pieces = crate.Object.Add<Pieces>();
        fractured.AddFracturedObject(pieces);
        Play.Frames(1);
        Assert.True(fractured.ExplosionRequest(pieces.Id, Vector3.One, 30, 4));
        Assert.Equal(0, pieces.Force);
        network.Answer(Message.FracturedRequest, Message.FracturedReceive);
        Assert.Equal((30, 4), (pieces.Force, pieces.Radius));

        pieces.Destroy();
        Play.Frames(1);
        Assert.False(fractured.ExplosionRequest(pieces.Id, Vector3.One, 30, 4));
    }

    static float Left(CrashableObject prop) => prop.Get<SettingsContainer>()!.GetSetting(SettingName.HP).current;

    sealed class Network : StaticBehaviour
    {
        readonly Dictionary<Message, object?[]> heard = [];

        public override StaticType StaticType => StaticType.NetEventsDispatcher;

        public override void Reaction(Message message, object?[] parameters) => heard[message] = parameters;
        public void Answer(Message request, Message answer) => Event(answer, heard[request]);
    }

    sealed class Pieces : Component, IFractured
    {
        public int Id => 7;
        public string Name => "Pieces";
        public float Force { get; private set; }
        public float Radius { get; private set; }

        public void Explode(Vector3 point, float force) => Force = force;
        public void Explode(Vector3 point, float force, float radius, bool sound, bool explosionPrefabs, bool alsoFree, bool checkStructure) => (Force, Radius) = (force, radius);
    }
}
