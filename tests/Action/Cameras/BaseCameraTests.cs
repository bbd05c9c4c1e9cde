namespace Action.Tests;

public sealed class BaseCameraTests : EmptyScene
{
    readonly CameraInBase rig;

    public BaseCameraTests()
    {
        rig = Add<CameraInBase>(rig => (rig.enablePages, rig.zoomSpeed) = ([Page.Base, Page.Equipment, Page.Shop], 600));
        new SceneObject("Camera", rig.Transform).Add<Camera>();
        Play.Frames(1);
    }

    [Fact]
    public void TheBaseCameraStandsStillOnShopPagesAndIsOffDuringABattle()
    {
        foreach (var (page, degrees) in new[] { (Page.Equipment, 0), (Page.Shop, 0), (Page.Base, 3), (Page.Battle, 0), (Page.Base, 3) })
        {
            rig.Reaction(Message.SetPage, [page]);
            var before = rig.Transform.WorldAngles.Y;
            Play.Wait(1);
            Assert.Equal(degrees, rig.Transform.WorldAngles.Y - before, 0.01);
            Assert.Equal(page != Page.Battle, rig.Object.Active);
        }
    }

    [Fact]
    public void TheBaseCameraTurnsToTheFrontOnItsPageAndThenFollowsADrag()
    {
        rig.frontPage = Page.Equipment;
        rig.Transform.WorldAngles = new(0, 170, 0);
        rig.Reaction(Message.SetPage, [Page.Equipment]);
        Play.Wait(3);
        Assert.Equal(0, rig.Transform.WorldAngles.Y, 0.1);
        Play.Drag(new Vector2(100, 100), new Vector2(400, 100));
        Play.Wait(1);
        Assert.Equal(50, rig.Transform.WorldAngles.Y, 0.2);
    }

    [Theory]
    [MemberData(nameof(Rates))]
    public void DraggingAndZoomingHaveTheSameEffectAtAnyFrameRate(int rate)
    {
        Play.FrameRate = rate;
        rig.Reaction(Message.SetPage, [Page.Shop]);
        var before = rig.Transform.WorldAngles.Y;
        Play.Drag(new Vector2(100, 100), new Vector2(400, 100), frames: rate / 6);
        Assert.Equal(50, rig.Transform.WorldAngles.Y - before, 0.01);
        Play.Scroll(1);
        Assert.Equal(35, rig.Camera!.FieldOfView, 0.01);
        Play.Scroll(100);
        Assert.Equal(rig.zoom.max, rig.Camera.FieldOfView);
    }

    [Fact]
    public void DestroyingTheBaseCameraLeavesALaterMainCameraRegistered()
    {
        var later = Add<FollowCamera>();
        rig.Object.Destroy();
        Play.Frames(1);
        Assert.Same(later, MonoBehaviourBase.MainCamera);
    }
}
