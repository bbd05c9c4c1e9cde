namespace Farm.Tests;

/// <summary>Base class of tests that use windows of the farm after the tutorial.</summary>
public abstract class WindowTest : GardenTest
{
    protected WindowTest() => Graduate();

    /// <summary>Returns the path of a part of a window's panel.</summary>
    protected static string Panel(string window, string path) => $"{window}/Stage/Panel/{path}";

    /// <summary>Returns the text of a window's main button.</summary>
    protected static string Caption(string window) => TextOf(Panel(window, "Action/Face/Label"));

    /// <summary>Returns the large amount that a window shows.</summary>
    protected static string AmountOf(string window) => TextOf(Panel(window, "Amount/Value"));

    /// <summary>Presses a button that starts an ad, and watches the ad to its end.</summary>
    protected static void WatchAd(string button)
    {
        Tap(button);
        Assert.True(FullScreenCover.IsShown);
        Play.Until(() => !FullScreenCover.IsShown);
        Play.Wait(0.4);
    }

    /// <summary>Presses a button that starts an ad, cancels the ad, and closes the message about that.</summary>
    /// <param name="button">Path of the button.</param>
    /// <param name="next">Page that must be open afterwards.</param>
    protected static void CancelAd(string button, Page next = Page.Base)
    {
        Tap(button);
        Play.Strike(Key.Escape);
        Play.Wait(0.4);
        Assert.Equal(Page.AdsError, CurrentPage);
        Tap(Panel("AdsError", "Action"));
        Assert.Equal(next, CurrentPage);
    }
}
