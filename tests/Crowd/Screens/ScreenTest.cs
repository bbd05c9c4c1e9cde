namespace Crowd.Tests;

/// <summary>Base class of tests that click through windows. A test fails if the game has logged an error or an unexpected warning.</summary>
public abstract class ScreenTest : IDisposable
{
    protected readonly CrowdGame game = new();

    public void Dispose() => game.EndWithoutComplaints();

    /// <summary>Returns the visible components of a type, in the order of their siblings.</summary>
    protected static List<T> Shown<T>() where T : Component => [.. Scene.FindComponents<T>().OrderBy(item => item.Transform.SiblingIndex)];

    /// <summary>Clicks a button, after waiting for the window's opening animation.</summary>
    protected static void Tap(string path)
    {
        Play.Wait(0.3);
        Windows.Tap(path);
    }

    /// <summary>Replaces the game's ads by ones that last until the test ends them.</summary>
    protected static Ads TakeOverAds()
    {
        ((Component)MonoBehaviourBase.AdsManager!).Object.Destroy();
        Play.Frames(1);
        return Ads.TakeOver();
    }

    /// <summary>Waits for the store's window and pays.</summary>
    protected static void BuyInStore()
    {
        Play.Until(() => FullScreenCover.IsShown);
        Play.Wait(0.5);
        Pay();
        Play.Wait(1);
    }

    /// <summary>Opens another window and closes it, so that the hangar reads the saved data again.</summary>
    protected static void ReopenHangar()
    {
        Tap("Hangar/Settings");
        Escape();
    }
}
