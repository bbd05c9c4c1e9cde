namespace Engine.Tests;

public class CameraTests
{
    static Camera Slanting(float halfHeight)
    {
        var camera = new SceneObject("Camera").Add<Camera>(made =>
        {
            made.FieldOfView = 90;
            made.HalfHeight = halfHeight;
            made.Far = 50;
        });
        (camera.Transform.Position, camera.Transform.LocalAngles) = (new(3, 10, -10), new(45, 0, 0));
        return camera;
    }

    [Fact]
    public void TheOldCameraStaysActiveInTheFrameOfASceneChange()
    {
        using var play = new Play(("next.json", "{}"));
        var camera = Slanting(0);
        Scene.Load("next");
        Play.Frames(1);
        Assert.Equal(("next", false), (Scene.Name, camera.IsAlive()));
        Assert.Same(camera, Assert.Single(Camera.ActiveCameras));
        Play.Frames(1);
        Assert.Empty(Camera.ActiveCameras);
    }

    [Theory, InlineData(0), InlineData(8)]
    public void AWorldPointItsPixelAndTheRayThroughThePixelMatch(float halfHeight)
    {
        using var play = new Play();
        var camera = Slanting(halfHeight);
        Play.Frames(1);
        var point = new Vector3(5, 0, 4);

        var pixel = camera.ToWindow(point);
        var clip = Vector4.Transform(new Vector4(point, 1), camera.Frustum.ToClip);

        Assert.True(pixel is { X: > 540, Y: > 960, Z: > 0 }, $"{pixel} is not right of the middle, above it, and ahead");
        Assert.InRange(Vector3.Distance(point, camera.RayThrough(new(pixel.X, pixel.Y)).AtHeight(0)!.Value), 0, 0.001f);
        Assert.InRange(Vector2.Distance(new(pixel.X, pixel.Y), (new Vector2(clip.X, clip.Y) / clip.W + Vector2.One) / 2 * Display.Size), 0, 0.1f);
        Assert.InRange(clip.Z / clip.W, -1, 1);
        Assert.InRange(camera.ToWindow(new(3, 12, -14)).Z, float.MinValue, -0.001f);
        Assert.Null(new Ray(Vector3.One, Vector3.UnitY).AtHeight(0));
    }

    [Theory]
    [InlineData(0, 3, 0, 0, 0, true)]
    [InlineData(0, 12, 0, 0, 0, false)] // the window is 8 m to each side there
    [InlineData(0, 12, 0, 0, 1, true)]
    [InlineData(8, 9, 0, 0, 1, false)]
    [InlineData(8, 9, 0, 0, 2, true)]
    [InlineData(0, 3, 12, -12, 1, false)]
    [InlineData(0, 3, -40, 40, 1, false)]
    public void ASphereIsInViewIfAnyPartOfItIsInThePicture(float halfHeight, float x, float y, float z, float radius, bool isInView)
    {
        using var play = new Play();
        Assert.Equal(isInView, Slanting(halfHeight).HasInView(new(x, y, z), radius));
    }
}
