namespace Engine.Tests;

public class CanvasTests
{
    [Theory]
    [InlineData(540, 960, 0f, 0.5f, 1080, 1920)]
    [InlineData(2160, 1920, 0f, 2, 1080, 960)]
    [InlineData(2160, 1920, 1f, 1, 2160, 1920)]
    [InlineData(4320, 1920, 0.5f, 2, 2160, 960)]
    [InlineData(2160, 1920, null, 1, 2160, 1920)]
    [InlineData(540, 1920, null, 0.5f, 1080, 3840)]
    public void ACanvasScalesItsReferenceSizeToTheWindow(float width, float height, float? match, float scale, float canvasWidth, float canvasHeight)
    {
        using var play = new Play();
        Display.Size = new(width, height);
        var canvas = new SceneObject("Canvas").Add<Canvas>();
        if (match is { } kept) canvas.Match = kept;
        canvas.FitWindow();
        var corner = new SceneObject("Corner", canvas.Transform).Transform;
        corner.AnchorMin = Vector2.One;
        corner.AnchorMax = Vector2.One;

        Assert.Equal((scale, new Vector2(canvasWidth, canvasHeight)), (canvas.ScaleFactor, canvas.Transform.Size));
        Assert.Equal(new Vector3(width, height, 0), corner.Position);

        canvas.ConstantPixels = true;
        canvas.ScaleFactor = 3;
        Play.Frames(1);
        Assert.Equal(Display.Size / 3, canvas.Transform.Size);
    }

    [Fact]
    public void ACanvasHasItsNewSizeAtOnceWhenTheWindowChanges()
    {
        using var play = new Play();
        var canvas = new SceneObject("Canvas").Add<Canvas>();
        Display.Size = new(1920, 1080);
        Assert.Equal(new Vector2(3413, 1920), Vector2.Round(canvas.Transform.Size));
    }
}
