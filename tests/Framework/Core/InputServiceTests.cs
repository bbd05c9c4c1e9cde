using Gallery;
using Vrex;

namespace Framework.Tests.Core;

public sealed class InputServiceTests : IDisposable
{
    readonly Play play = new();
    readonly Receiver heard = new();
    readonly InputController input = new SceneObject("Input").Add<InputController>();

    public InputServiceTests()
    {
        GalleryScenes.Mount();
        input.AddSubscriber(heard);
    }

    public void Dispose() => play.Dispose();

    float Last(Axis axis) => heard.Heard.Select(told => told.Parameters.GetAxis(axis)).Last(value => value != null)!.Value;

    [Fact]
    public void OnlyRequestedButtonsAreReportedAsDownHeldAndUp()
    {
        input.AddButtons(ButtonKey.Jump, ButtonKey.Use);
        Play.Hold(Key.E, Key.R);
        Play.Frames(2);
        Play.LetGo(Key.E, Key.R);
        input.ButtonDown(0);
        Assert.Equal(["Use Down", "Use Press", "Use Press", "Use Press", "Use Up", "Jump Down"], heard.Heard.Select(told => string.Join(' ', told.Parameters)));
    }

    public static TheoryData<string, Action<InputController>> Interruptions => new()
    {
        { "another window takes the focus", input => Game.Focus(false) },
        { "an ad covers the game", input => new SceneObject("Ad").Add<HouseAd>() },
        { "a window of the game takes over the keys", input => input.Muted = true },
    };

    [Theory]
    [MemberData(nameof(Interruptions), DisableDiscoveryEnumeration = true)]
    public void APressThatThePlayerHasNotEndedInTheGameIsReportedAsLost(string what, Action<InputController> interrupt)
    {
        input.AddButtons(ButtonKey.Use);
        Play.Hold(Key.E);
        interrupt(input);
        Play.Frames(2);
        Play.LetGo(Key.E);
        Assert.Equal((what, "Use Down, Use Press, Use Lost"), (what, string.Join(", ", heard.Heard.Select(told => string.Join(' ', told.Parameters)).Distinct())));
    }

    [Theory]
    [MemberData(nameof(Interruptions), DisableDiscoveryEnumeration = true)]
    public void APressThatDidNotBeginInTheGameIsNeverReported(string what, Action<InputController> interrupt)
    {
        input.AddButtons(ButtonKey.Use);
        interrupt(input);
        Play.Hold(Key.E);
        Scene.FindComponent<HouseAd>()?.Close();
        Game.Focus(true);
        input.Muted = false;
        Play.Frames(2);
        Play.LetGo(Key.E);
        Assert.Equal((what, 0), (what, heard.Heard.Count));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void EscapeClosesOnlyTheFrontOneOfTwoNotices(bool opensFirst)
    {
        List<string> closed = [];
        foreach (var isInFront in (bool[])[opensFirst, !opensFirst])
        {
            var cover = new SceneObject("Cover");
            cover.Add<Canvas>().Level = isInFront ? 2 : 1;
            cover.Add<HouseAd>().Ask(_ => closed.Add(isInFront ? "front" : "back"));
        }
        Play.Wait(0.5);
        Play.Strike(Key.Escape);
        Assert.Equal(["front"], closed);
        Play.Strike(Key.Escape);
        Assert.Equal(["front", "back"], closed);
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 3)]
    public void AxesAreReportedEquallyInOneMessageOrInSeveral(bool asMap, int messages)
    {
        input.axisAsDictionary = asMap;
        input.AddAxises(Axis.Horizontal, Axis.Vertical, Axis.Mouse_Scroll);
        Play.Hold(Key.S);
        Play.Wait(0.2);
        heard.Heard.Clear();
        Play.Scroll(2);

        Assert.Equal(messages, heard.Heard.Count);
        Assert.Equal((0, -1, 0.2f), (Last(Axis.Horizontal), Last(Axis.Vertical), Last(Axis.Mouse_Scroll)));
        Assert.All(heard.Heard, told => Assert.Null(told.Parameters.GetAxis(Axis.Mouse_X)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void DraggingSteersLikeAJoystickIfTheSceneAllowsIt(bool isAsked)
    {
        input.pointerStick = isAsked;
        input.AddAxises(Axis.Horizontal, Axis.Vertical);
        Play.Press(new(500, 500));
        foreach (var (x, expected) in ((float, float)[])[(507, 0), (530, 0.5f), (800, 1), (740, 0), (710, -0.5f)])
        {
            Play.MoveTo(new(x, 500));
            Assert.Equal(isAsked ? expected : 0, Last(Axis.Horizontal), 0.001);
        }
        Play.Hold(Key.D, seconds: 0.2);
        Assert.InRange(Last(Axis.Horizontal), 0.501f, 1);
        Play.Release();
        Play.Wait(0.2);
        Assert.Equal(0, Last(Axis.Horizontal));
    }

    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(144)]
    [InlineData(360)]
    public void SmoothedMouseMovementAddsUpToTheWholeMovement(int rate)
    {
        Play.FrameRate = rate;
        input.AddAxises(Axis.Mouse_X);
        Play.Frames(20);
        heard.Heard.Clear();
        Play.MoveMouse(new(100, 0));
        Play.Frames(20);

        float[] looks = [.. heard.Heard.Select(told => told.Parameters.Get<float>(0))];
        Assert.Equal(10, looks.Sum(), 0.001);
        Assert.Equal(looks.OrderDescending(), looks);
        Assert.Equal(MathF.Pow(0.5f, 60f / rate), looks[1] / looks[0], 0.001);

        Clock.Scale = 0;
        Play.MoveMouse(new(100, 0));
        Assert.Equal(0, Last(Axis.Mouse_X));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AimingAndTheCursorKeyWorkOnlyInBattle(bool inBattle)
    {
        input.AddButtons(ButtonKey.Cursor);
        new SceneObject("Maps").Add<Maps>().InBattle = inBattle;
        new SceneObject("Eye").Add<GalleryCamera>();
        var cursor = new SceneObject("Cursor").Add<CursorController>();
        cursor.EnableCursor(false);
        Play.Hold(Key.LeftAlt);
        Assert.Equal((inBattle, inBattle), (!InputState.IsLocked, heard.Heard.Exists(told => told.Message == Message.Aiming)));

        Play.LetGo(Key.LeftAlt);
        Assert.True(InputState.IsLocked);
        cursor.Object.Destroy();
        Play.Frames(1);
        Assert.False(InputState.IsLocked);
    }

    sealed class Maps : StaticBehaviour, ISceneManager
    {
        public override StaticType StaticType => StaticType.SceneManager;
        public bool InBattle { get; set; }
        public IMapEntity? CurrentMap => null;
        List<IMapEntity> ISceneManager.Maps => [];

        public string? GetRandomMap() => null;
        public List<IMapEntity> GetMapsByType(MapType mapType) => [];
    }
}
