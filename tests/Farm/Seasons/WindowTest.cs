namespace Farm.Tests;

/// <summary>The garden of a player who is past the tutorial.</summary>
public abstract class WindowTest : GardenTest
{
    protected WindowTest() => Graduate();

    protected static string Panel(string window, string path) => $"{window}/Stage/Panel/{path}";
    protected static string Caption(string window) => TextOf(Panel(window, "Action/Face/Label"));
    protected static string AmountOf(string window) => TextOf(Panel(window, "Amount/Value"));

    /// <summary>Presses a button that costs an ad, and watches that to its end.</summary>
    protected static void Watch(string button)
    {
        Tap(button);
        Assert.True(FullScreenCover.IsShown);
        Play.Until(() => !FullScreenCover.IsShown);
        Play.Wait(0.4);
    }

    /// <summary>Presses a button that costs an ad, closes that too soon, and leaves the window that says so.</summary>
    protected static void BreakOff(string button, Page next = Page.Base)
    {
        Tap(button);
        Play.Strike(Key.Escape);
        Play.Wait(0.4);
        Assert.Equal(Page.AdsError, CurrentPage);
        Tap(Panel("AdsError", "Action"));
        Assert.Equal(next, CurrentPage);
    }
}
