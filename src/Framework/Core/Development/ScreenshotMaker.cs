using System.Globalization;

namespace Vrex;

/// <summary>Saves a screenshot of the window when a key is pressed. For developers.</summary>
public class ScreenshotMaker : StaticBehaviour, IScreenshotMaker
{
    public Key keyCode = Key.F3;

    public override StaticType StaticType => StaticType.ScreenshotMaker;

    /// <summary>Folder for screenshots, next to the game's data folder.</summary>
    static string Folder => Path.Combine(Path.GetDirectoryName(DataFolder.Current.FullPath)!, "Screenshots");

    protected override void OnFrame()
    {
        if (InputState.PressedNow.Contains(keyCode) && Display.Window is { } window) StartRoutine(MakeScreen(window));
    }

    /// <summary>Saves a screenshot at the end of the frame, when everything has been drawn.</summary>
    static IEnumerator<Wait> MakeScreen(GameWindow window)
    {
        yield return Wait.FrameEnd;
        var file = Path.Combine(Folder, $"Screen_{ExtensionsBase.CurrentTime().ToString(CultureInfo.InvariantCulture)}.png");
        Directory.CreateDirectory(Folder);
        File.WriteAllBytes(file, window.Screenshot());
        Log.Info($"Screenshot saved: {file}");
    }
}

/// <summary>Saves screenshots.</summary>
public interface IScreenshotMaker : IStatic;
