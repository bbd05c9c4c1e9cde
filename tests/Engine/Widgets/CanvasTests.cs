/*
 * Checks how a Canvas derives its scale and size from the window, both with a size of its own and
 * without one. The window size is set through the static Display.
 */
namespace Engine.Tests;

public class CanvasTests
{
    /// <summary>
    /// The ratios of window to canvas size decide the scale. For 4320 by 1920 they are 4 and 1, and
    /// a match of 0.5 gives their geometric mean, 2. Match 0 takes the width's ratio, 1 the
    /// height's, and without a match the smaller one counts.
    /// </summary>
    [Theory]
    [InlineData(540, 960, 0f, 0.5f, 1080, 1920)]
    [InlineData(2160, 1920, 0f, 2, 1080, 960)]
    [InlineData(2160, 1920, 1f, 1, 2160, 1920)]
    [InlineData(4320, 1920, 0.5f, 2, 2160, 960)]
    [InlineData(2160, 1920, null, 1, 2160, 1920)]
    [InlineData(540, 1920, null, 0.5f, 1080, 3840)]
    public void ACanvasScalesItsOwnSizeToTheWindow(float width, float height, float? match, float scale, float canvasWidth, float canvasHeight)
    {
        using var play = new Play();
        Display.Size = new(width, height);
        var top = new SceneObject("Canvas");
        // Set before the Canvas is added, so that the canvas finds a size to scale from.
        top.Transform.Size = new(1080, 1920);
        var canvas = top.Add<Canvas>();
        if (match is { } kept) canvas.Match = kept;
        canvas.FitWindow();
        var corner = new SceneObject("Corner", canvas.Transform).Transform;
        corner.AnchorMin = Vector2.One;
        corner.AnchorMax = Vector2.One;

        Assert.Equal((scale, new Vector2(canvasWidth, canvasHeight)), (canvas.ScaleFactor, canvas.Transform.Size));
        // Anchored to the upper right corner, the object's world position equals the window size
        // in pixels.
        Assert.Equal(new Vector3(width, height, 0), corner.Position);

        canvas.ConstantPixels = true;
        canvas.ScaleFactor = 3;
        Play.Frames(1);
        // With constant pixels the given factor is kept and only the size follows the window.
        Assert.Equal(Display.Size / 3, canvas.Transform.Size);
    }

    [Theory]
    [InlineData(1920, 1080, 3413, 1920)]
    [InlineData(1024, 768, 2880, 2160)]
    [InlineData(960, 1080, 1422, 1600)]
    [InlineData(450, 800, 1080, 1920)]
    public void ACanvasWithoutASizeHasEnoughRoomForItsLayoutAsSoonAsTheWindowChanges(float width, float height, float canvasWidth, float canvasHeight)
    {
        using var play = new Play();
        var canvas = new SceneObject("Canvas").Add<Canvas>();
        // The window changes after the canvas exists and no frame is run, so the new size must be
        // there at once. It keeps the window's proportions: 1920 * 1920 / 1080 is 3413 after
        // rounding.
        Display.Size = new(width, height);
        Assert.Equal(new Vector2(canvasWidth, canvasHeight), Vector2.Round(canvas.Transform.Size));
    }
}
