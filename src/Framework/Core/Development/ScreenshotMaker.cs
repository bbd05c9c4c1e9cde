using System.Globalization;

namespace Vrex;

/// <summary>Saves a picture of the window when a developer presses a key.</summary>
public class ScreenshotMaker : StaticBehaviour, IScreenshotMaker
{
    public Key keyCode = Key.F3;

    public override StaticType StaticType => StaticType.ScreenshotMaker;

    /// <summary>Beside the game's data.</summary>
    static string Folder => Path.Combine(Path.GetDirectoryName(DataFolder.Current.FullPath)!, "Screenshots");

    protected override void OnFrame()
    {
        if (InputState.WentDown(keyCode) && Display.Window is { } window) StartRoutine(MakeScreen(window));
    }

    /// <summary>When the frame has been drawn.</summary>
    static IEnumerator<Wait> MakeScreen(GameWindow window)
    {
        yield return Wait.FrameEnd;
        var file = Path.Combine(Folder, $"Screen_{ExtensionsBase.CurrentTime().ToString(CultureInfo.InvariantCulture)}.png");
        Directory.CreateDirectory(Folder);
        File.WriteAllBytes(file, window.Screenshot());
        Log.Info($"Screenshot saved: {file}");
    }
}

/// <summary>Takes pictures of the screen.</summary>
public interface IScreenshotMaker : IStatic;
