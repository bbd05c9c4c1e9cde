using Gallery;

namespace Action.Tests;

public sealed class BuildingCameraTests : EmptyScene
{
    static readonly Vector2 middle = new(540, 960);

    readonly FixedCamera rig;

    public BuildingCameraTests()
    {
        GalleryScenes.Show("building");
        Play.Frames(3);
        rig = Scene.FindComponent<FixedCamera>()!;
        ExtensionsBase.AddSubscriber(StaticType.UI, heard);
    }

    IEnumerable<string> Tapped => Heard(Message.Hit).Select(told => told.Get<SceneObject>(0)!.Tag);
    IEnumerable<int> Steps => Heard(Message.Movement).Select(told => told.Int());

    [Fact]
    public void TapsOnTheSceneAreReportedButNotDragsOrTapsOnWidgets()
    {
        Play.Drag(middle, middle + new Vector2(4, 3));
        Near.Equal(Vector3.Zero, Heard(Message.Hit).Single().Get<Vector3>(0), within: 0.1f);
        Play.Tap(middle);
        Assert.Equal(["Field", "Cube"], Tapped);

        Play.Tap(middle with { X = 170 });
        Play.Drag(middle, middle + new Vector2(7, 0));
        Resources.Load<Template>("widgets/button.blue")!.Create(Play.Find("Canvas").Transform);
        Play.Frames(1);
        Play.Tap(middle);
        Assert.Equal(["Field", "Cube"], Tapped);
    }

    [Theory]
    [MemberData(nameof(Rates))]
    public void DraggingAndScrollingHaveTheSameEffectAtAnyFrameRate(int rate)
    {
        Play.FrameRate = rate;
        Play.Drag(middle, middle + new Vector2(0, 60), frames: rate / 2);
        Play.Scroll(3);
        Play.Scroll(0.2f);
        Near.Equal(32.5f * new Vector3(0, MathF.Sin(float.DegreesToRadians(50)), -MathF.Cos(float.DegreesToRadians(50))), rig.camera!.Transform.Position);

        Play.Drag(middle - new Vector2(270, 0), middle + new Vector2(270, 0), frames: rate / 2);
        Assert.Equal(90, rig.Transform.LocalAngles.Y, 0.05);

        Play.Hold(Key.MouseRight);
        Play.Drag(middle, middle + new Vector2(60, 0), frames: rate / 2);
        Near.Equal(new(0, 0, -1.82f), rig.Transform.Position);
        Assert.Equal(90, rig.Transform.LocalAngles.Y, 0.05);
        Assert.Empty(Tapped);
    }

    [Theory]
    [InlineData(1, 70, 90)]
    [InlineData(-1, 20, 20)]
    public void TiltAndZoomStayWithinTheirLimits(int direction, float tilt, float depth)
    {
        Play.Drag(middle, middle + new Vector2(0, 600 * direction));
        Play.Scroll(50 * direction);
        Assert.Equal(tilt, rig.swipeTransform!.LocalAngles.X, 0.05);
        Assert.Equal(depth, rig.camera!.Transform.LocalPosition.Z);
    }

    [Theory]
    [MemberData(nameof(Rates))]
    public void TheCameraMovesOneLevelAtATimeAndNeverBelowTheGround(int rate)
    {
        Play.FrameRate = rate;
        Play.Strike(Key.Left);
        Play.Strike(Key.Right);
        Play.Strike(Key.Right);
        Play.Wait(1);
        Assert.Equal([1], Steps);
        Assert.Equal(Vector3.UnitY, rig.Transform.Position);

        rig.SwipeRotate = false;
        Play.Drag(middle, middle - new Vector2(0, 300), frames: rate / 2);
        Play.Wait(1);
        Assert.Equal([1, -1], Steps);
        Assert.Equal(Vector3.Zero, rig.Transform.Position);
    }
}
