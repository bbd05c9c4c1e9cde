using Vrex;

namespace Framework.Tests.Core;

/// <summary>Tests that need a screen. A virtual one is enough.</summary>
public class ScreenshotTests
{
    [WindowFact]
    public void AKeySavesAScreenshot()
    {
        using var folder = new TemporaryFolder();
        using var play = new Play();
        DataFolder.Current = new DataFolder(Path.Combine(folder.Path, "game"));
        using var window = new GameWindow(new() { Hidden = true, Size = new(300, 200) });
        new SceneObject("Screenshots").Add<ScreenshotMaker>();
        InputState.KeyDown(Key.F3);
        for (var i = 0; i < 3; i++) window.Frame(0.02f);

        var file = Assert.Single(Directory.GetFiles(Path.Combine(folder.Path, "Screenshots"), "Screen_*.png"));
        Assert.Equal([0, 0, 1, 44, 0, 0, 0, 200], File.ReadAllBytes(file)[16..24]);
    }
}
