using Vrex.UI;
using Vrex.UI.CROWD;

namespace Crowd.Tests;

/// <summary>What the screen shows during a match.</summary>
public sealed class HudTests : ScreenTest
{
    [Fact]
    public void ALabelIsAboveItsCrowdOrPointsToItFromTheEdgeUntilTheCrowdIsDefeated()
    {
        var mine = game.StartEmptyMatch();
        Play.Wait(1);
        var far = game.AddBot(1, 2, mine.Transform.Position + MonoBehaviourBase.MainCamera!.Transform.Right * 60);
        game.Grow(mine, 9);
        Play.Frames(2);
        var (own, other) = (Shown<ItemContextPlayer>()[0], Shown<ItemContextPlayer>()[1]);

        Assert.Equal(("9", true, 0), (own.count.Text, own.nick.Object.Active, own.rotator.LocalAngles.Z));
        Assert.Equal(Play.PlaceOf(mine.Root.Position).X, own.Transform.Position.X, 10f);
        Assert.Equal(("2", false, other.Transform.Parent!.Size.X - 128), (other.count.Text, other.nick.Object.Active, other.Transform.Offset.X));
        // The arrow points to the right.
        Assert.Equal(-1, other.rotator.Up.X, 0.1f);

        CrowdGame.Defeat(mine, far);
        Play.Frames(2);
        Assert.Same(own, Assert.Single(Shown<ItemContextPlayer>()));
        Assert.Equal(("You defeat", "Bot 1", "1"), (TextOf("Informer/Notice/Top"), TextOf("Informer/Notice/Bottom"), TextOf("Hud/Defeated/Label")));
    }

    [Theory]
    [InlineData(90, 0)]
    [InlineData(0, 100)]
    [InlineData(-50, 60)]
    [InlineData(60, -22)]
    [InlineData(-40, -16)]
    [InlineData(-29, 75)]
    public void LabelsOfCrowdsInOneDirectionOverlapNeitherEachOtherNorTheEffectsAndTheHint(float right, float ahead)
    {
        var (mine, rig) = (game.StartEmptyMatch(), MonoBehaviourBase.MainCamera!.Transform);
        mine.StartBonus(TimeBonusX2.Name, 10f, Resources.Load<Picture>("UI/Icons/Bonuses/bonuses.x2.icon"), -1);
        mine.StartBonus(TimeBonusSpeed.Name, 10f, 1f, 1f, Resources.Load<Picture>("UI/Icons/Bonuses/bonuses.speed.icon"), -1);
        for (var team = 1; team <= 5; team++) game.AddBot(team, 1, mine.Transform.Position + rig.Right * (right + team) + rig.Forward * ahead).Shield = true;
        Play.Wait(1.5);

        Transform[] lines = [.. Shown<ItemTimeBonus>().Select(line => line.Transform), Shown<PanelControls>()[0].Object.Find("Steer")!.Transform];
        Rectangle[] covered = [.. Shown<ItemContextPlayer>().Select(label => label.pointsBG.Transform).Concat(lines).Select(Pixels)];

        Assert.Equal(10, covered.Length);
        Assert.All(covered, one => Assert.Single(covered, other => Overlap(one, other)));
        Assert.All(covered, one => Assert.True(new Rectangle(Vector2.Zero, Display.Size).Contains(one.Min)));
    }

    [Theory]
    [InlineData(60, 0)]
    [InlineData(0, 60)]
    public void LabelsOfCrowdsThatPassEachOtherOffScreenGlideAndOverlapOnlyForAMoment(float right, float ahead)
    {
        const float MetresPerFrame = 0.1f;
        var (mine, rig) = (game.StartEmptyMatch(), MonoBehaviourBase.MainCamera!.Transform);
        Play.Wait(1.5);
        var (meeting, way) = (mine.Transform.Position + rig.Right * right + rig.Forward * ahead, right > 0 ? rig.Forward : rig.Right);
        for (var team = 1; team <= 4; team++) game.AddBot(team, 1, meeting + way * 10 * team).Shield = true;
        PlayerCrowd[] crowds = [.. game.Manager.GetPlayers().Where(crowd => !crowd.IsMine)];
        Transform[] labels = [.. Shown<ItemContextPlayer>().Skip(1).Select(label => label.pointsBG.Transform)];
        List<Rectangle[]> frames = [];
        for (var frame = -150; frame < 150; frame++)
        {
            for (var i = 0; i < crowds.Length; i++) CrowdGame.Move(crowds[i], meeting + way * MetresPerFrame * (i % 2 == 0 ? 1 : -1) * (frame + 10 * i));
            Play.Frames(1);
            frames.Add([.. labels.Select(Pixels)]);
        }

        Assert.InRange(frames.Zip(frames.Skip(1), (last, next) => last.Zip(next, (from, to) => Vector2.Distance(from.Min, to.Min)).Max()).Max(), 1, 16);
        Assert.InRange(frames.Count(areas => areas.Any(one => areas.Count(other => Overlap(one, other)) > 1)), 0, 40);
    }

    [Fact]
    public void LabelsAreInPlaceAtOnceWhenTheWindowTurns()
    {
        var (mine, rig) = (game.StartEmptyMatch(), MonoBehaviourBase.MainCamera!.Transform);
        for (var team = 1; team <= 4; team++) game.AddBot(team, 1, mine.Transform.Position + rig.Right * 60 * (team - 2.5f) + rig.Forward * 20).Shield = true;
        Play.Wait(1.5);
        Resize(1280, 800);
        Play.Frames(1);
        var turned = Places();
        Play.Wait(1.5); // The camera still rises a little.
        Assert.All(turned.Zip(Places()), label => Assert.InRange(Vector2.Distance(label.First, label.Second), 0, 90));

        static Vector2[] Places() => [.. Shown<ItemContextPlayer>().Select(label => Pixels(label.pointsBG.Transform).Center)];
    }

    [Fact]
    public void TheCameraKeepsZoomingOutAboveTwoHundredPeople()
    {
        var mine = game.StartEmptyMatch();
        var (atTheZoomsEnd, later) = (SizeOfAMetre(200), SizeOfAMetre(600));

        Assert.InRange(later / atTheZoomsEnd, 0.6f, 0.85f);

        float SizeOfAMetre(int people)
        {
            game.Grow(mine, people);
            RunningGame.Wait(3);
            return Vector2.Distance(Play.PlaceOf(mine.Root.Position), Play.PlaceOf(mine.Root.Position + MonoBehaviourBase.MainCamera!.Transform.Right));
        }
    }

    [Fact]
    public void ThePlayersCrowdIsListedBelowTheThreeLargestUntilItIsOneOfThem()
    {
        var mine = game.StartEmptyMatch();
        for (var team = 1; team <= 4; team++) game.AddBot(team, 6 + 2 * team, CrowdGame.Centre + new Vector3(40 * team - 100, 0, 60)).Shield = true;
        Play.Frames(2);
        Assert.Equal(["#1 Bot 4 14", "#2 Bot 3 12", "#3 Bot 2 10", "#5 Pip 6"], Lines());

        game.Grow(mine, 13);
        Play.Frames(2);
        Assert.Equal(["#1 Bot 4 14", "#2 Pip 13", "#3 Bot 3 12"], Lines());

        static string[] Lines() => [.. Find("Hud/Top").GetAllBelow<ItemTopPlayer>().Select(line => $"{line.positionTopText.Text} {line.nicknameText.Text} {line.skinsAmountText.Text}")];
    }

    [Fact]
    public void AMarkerPointsToAPickUpUntilItIsTakenAndARestartedEffectKeepsItsLine()
    {
        game.Manager.bonusesController!.bonuses = [Resources.Load<Template>("Prefabs/Bonuses/shield")!];
        game.Dispatcher.botsCount = 0;
        game.Dispatcher.maxNeutralsCount = Clamper.Zero;
        game.Manager.bonusesController.bonusesRandom = new(1, 1, 1);
        var mine = game.StartMatch();
        Play.Wait(4.5);
        var pointer = Assert.Single(Shown<ItemNearBonus>());
        Assert.Equal((true, "00:06"), (pointer.enabler.Active, Assert.Single(Shown<ItemTimeBonus>()).text.Text));

        game.Manager.bonusesController.BonusesOnScene.Single().Get<BonusCrowd>()!.Get(mine.ColliderInfo);
        game.Manager.bonusesController.StopCoroutines();
        Play.Frames(2);

        Assert.Equal((false, "00:10"), (pointer.enabler.Active, Assert.Single(Shown<ItemTimeBonus>()).text.Text));
        Assert.Equal("Shield!", TextOf("Informer/Notice/Top"));
        Play.Wait(10.5);
        Assert.Empty(Shown<ItemTimeBonus>());
    }

    [Fact]
    public void TheClockCountsDownAndNoticesBlockNeitherTheHudNorClicksNorEscape()
    {
        game.StartEmptyMatch(seconds: 11);
        Assert.Equal("00:11", TextOf("Hud/Clock/Label"));

        Play.Wait(1.5);
        Assert.Equal(("00:10", "10\nsec"), (TextOf("Hud/Clock/Label"), TextOf("TimeInformer/Seconds")));
        Assert.Null(WidgetRenderer.HitTest(Play.MiddleOf(Find("TimeInformer/Seconds"))));
        Play.Wait(2);
        Assert.Equal(Page.Battle, CurrentPage);

        Play.Wait(5.8);
        Assert.Equal("2\nsec", TextOf("TimeInformer/Seconds"));
        Play.Strike(Key.Escape);
        Assert.Equal(Page.ExitMenu, CurrentPage);
    }

    [Theory]
    [InlineData(1280, 800, 0)]
    [InlineData(1280, 800, -118)]
    [InlineData(450, 800, -118)]
    public void ANoticeDoesNotCoverThePlayersNameEvenAtTheTownsLowerEdge(int width, int height, float along)
    {
        Display.Size = new(width, height);
        var mine = game.StartEmptyMatch(seconds: 13);
        CrowdGame.Move(mine, CrowdGame.Centre + new Vector3(along, 0, 0));
        Play.Wait(3.5);

        var (name, notice) = (Shown<ItemContextPlayer>()[0].nick.Transform, Find("TimeInformer/Seconds"));
        var room = (name.Size.Y + notice.Get<Label>()!.PreferredSize(notice.Transform.Size.X).Y) / 2 * notice.Transform.WorldScale.Y;
        Assert.Equal("10\nsec", TextOf("TimeInformer/Seconds"));
        Assert.True(Math.Abs(name.Position.Y - notice.Transform.Position.Y) > room, $"The name is at {name.Position.Y} pixels, the notice at {notice.Transform.Position.Y}.");
    }

    [Fact]
    public void TheSteeringHintDisappearsEvenIfThePlayerStartsToDragOnIt()
    {
        game.StartEmptyMatch();
        Play.Wait(3);
        var hand = Play.MiddleOf(Find("Hud/Hint/Hand"));

        Play.Drag(hand, hand + new Vector2(200, 0));
        Play.Wait(1);

        Assert.False(Shows("Hud/Hint"));
    }

    /// <summary>Returns the area that a widget covers, in window pixels.</summary>
    static Rectangle Pixels(Transform item) => new(item.PointToWorld(new(item.Area.Min, 0)).AsVector4().AsVector2(), item.Size * item.WorldScale.X);

    static bool Overlap(Rectangle one, Rectangle other) => one.Overlap(other) is { Width: > 0, Height: > 0 };
}
