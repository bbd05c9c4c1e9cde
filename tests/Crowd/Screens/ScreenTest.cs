namespace Crowd.Tests;

/// <summary>Tests that use the windows as a player does, and end without a complaint in the log.</summary>
public abstract class ScreenTest : IDisposable
{
    protected readonly CrowdGame game = new();

    public void Dispose() => game.EndWithoutComplaints();

    protected static List<T> Shown<T>() where T : Component => [.. Scene.FindComponents<T>().OrderBy(item => item.Transform.SiblingIndex)];

    /// <summary>Lets a window finish popping up before, and the press effect after.</summary>
    protected static void Tap(string path)
    {
        Play.Wait(0.3);
        Windows.Tap(path);
    }

    /// <summary>Ads that the test ends, in place of the real ones.</summary>
    protected static Ads TakeOverAds()
    {
        ((Component)MonoBehaviourBase.AdsManager!).Object.Destroy();
        Play.Frames(1);
        return Ads.TakeOver();
    }

    protected static void BuyInStore()
    {
        Play.Until(() => FullScreenCover.IsShown);
        Play.Wait(0.5);
        Pay();
        Play.Wait(1);
    }

    /// <summary>What depends on the saves is looked at anew whenever the hangar comes back.</summary>
    protected static void ReopenHangar()
    {
        Tap("Hangar/Settings");
        Escape();
    }
}
