using Gallery;

namespace Action.Tests;

/// <summary>Tests the player's unit and its camera in the gallery's arena.</summary>
public sealed class ArenaPlayerTests : EmptyScene
{
    static readonly Vector3 middle = new(200, 0, 200);

    readonly TopDownPController player;
    readonly TopDownCamera rig;

    public ArenaPlayerTests()
    {
        GalleryScenes.Show("arena");
        Play.Frames(3);
        player = Play.Find("Arena/Player").Get<TopDownPController>()!;
        rig = Scene.FindComponent<TopDownCamera>()!;
        foreach (var other in Scene.FindComponents<ColliderInfo>().Where(other => other.Object != player.Object)) other.Object.Destroy();
        Play.Wait(1);
    }

    static string Seen => Assert.Single(Scene.FindComponents<Camera>(), camera => camera.IsOn).Object.Name;

    void Put(float x, float z)
    {
        player.Transform.Position = middle + new Vector3(x, 0, z);
        Play.Wait(2);
    }

    [Theory]
    [MemberData(nameof(Rates))]
    public void KeysAndPointerMoveTheUnitEquallyFarAtAnyFrameRate(int rate)
    {
        Play.FrameRate = rate;
        var start = player.Transform.Position;
        Play.Hold(Key.D);
        Near.Equal(new(6, 0, 0), player.Movement);
        Play.Wait(0.5);
        Play.LetGo(Key.D);
        Play.Wait(0.5);
        Near.Equal(start + new Vector3(6.1f, 0, 0), player.Transform.Position, within: 0.25f);

        Play.Press(new(540, 700));
        Play.MoveTo(new(510, 660));
        Near.Equal(new(-3.6f, 0, -4.8f), player.Movement);
        Play.Release();
        Play.Wait(0.2);
        Near.Equal(new(-3.6f, 0, -4.8f), player.Movement);
    }

    [Theory]
    [MemberData(nameof(Rates))]
    public void CameraAndModelMoveSmoothlyAndAWallStopsTheUnit(int rate)
    {
        Play.FrameRate = rate;
        Put(-8, -8);
        Play.Hold(Key.D);
        Play.Wait(1.5);
        for (var frame = 0; frame < rate; frame++)
        {
            var view = rig.Transform.Position;
            var model = player.Model.Transform.Position;
            Play.MoveMouse(new(frame % 2 * 80 - 40, 0));
            Near.Equal(new(6, 0, 0), (rig.Transform.Position - view) * rate, within: 0.1f);
            Near.Equal(new(6, 0, 0), (player.Model.Transform.Position - model) * rate, within: 0.1f);
        }
        Play.Wait(5);
        Near.Equal(middle + new Vector3(23.2f, 0, -8), player.Transform.Position, within: 0.1f);
        Assert.True(Play.IsInView(player.Model));
    }

    [Fact]
    public void OnlyAWallInFrontOfThePlayerBecomesTransparent()
    {
        var wall = Play.Find("High wall").Get<MeshView>()!;
        foreach (var (z, opacity) in ((float, float)[])[(-10.5f, 0.35f), (-4, 1), (-15.5f, 1), (-12.5f, 0.35f)])
        {
            Put(10, z);
            Assert.Equal((z, opacity), (z, wall.Material.Color.A));
        }
    }

    [Fact]
    public void TheCameraModeIsSavedAndPressingAButtonDoesNotMoveTheUnit()
    {
        Play.Drag(Play.MiddleOf("Canvas/View/Lens"), new(100, 100));
        Assert.Equal(Vector3.Zero, player.Movement);
        Play.Tap("Canvas/View/Zoom");
        Play.Tap("Canvas/View/Lens");
        Play.Wait(1);
        Assert.Equal(32, rig.Camera!.HalfHeight);

        GalleryScenes.Show("arena");
        Play.Frames(3);
        Assert.False(Camera.Main!.HasPerspective);
        Play.Tap("Canvas/View/Lens");
        Assert.True(Camera.Main.HasPerspective);
        Assert.Empty(play.Errors);
    }

    [Fact]
    public void ADragInTheShopTurnsTheCameraButDoesNotMoveTheUnit()
    {
        Play.Tap("Canvas/View/Shop");
        Play.Drag(new Vector2(300, 1200), new(360, 1200));
        Assert.Equal((230, Vector3.Zero), (MathF.Round(rig.Transform.WorldAngles.Y), player.Movement));
        Play.Tap("Canvas/View/Base");
        Play.Hold(Key.W);
        Near.Equal(6 * rig.Transform.Forward, player.Movement);
    }

    [Fact]
    public void ADeadPlayerCanSwitchCamerasUntilTheRespawn()
    {
        Play.Tap("Canvas/Match/Destroy");
        Assert.Equal("Gate slot", Seen);
        Play.Strike(Key.V);
        Assert.Equal("Corner slot", Seen);
        Play.Tap("Canvas/Match/Respawn");
        Play.Strike(Key.V);
        Assert.Equal("Camera", Seen);
    }

    [Fact]
    public void TheArenaHasAPathOfEachModeAndSpawnPointsOutsideWalls()
    {
        Assert.Equal(Enum.GetValues<PatrolMode>(), Enumerable.Range(0, 4).Select(index => ActionServices.Ways!.GetByIndex(index)!.Mode).Order());
        var points = ActionServices.RespawnController!.GetNear(Spawn.NoTeam, middle, 100, 100)!;
        Assert.InRange(points.Count, 20, 7 * 7 - 1);
        Assert.All(points, point => Assert.True(PhysicsWorld.IsFree(point.Position + Vector3.UnitY, 0.5f, LayerMask.Of("Wall"))));
    }

    [Fact]
    public void RunningAllocatesAlmostNoMemory()
    {
        Play.Hold(Key.A);
        Play.Wait(1);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Play.Frames(60);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 60 * 50);
    }
}
