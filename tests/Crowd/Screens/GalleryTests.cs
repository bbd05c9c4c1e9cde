namespace Crowd.Tests;

/// <summary>Windows that the game itself never opens. They are tested in gallery scenes.</summary>
public sealed class GalleryTests : IDisposable
{
    readonly Play play = new Play().WithSaves();

    public GalleryTests()
    {
        Resources.Mount(new FolderRoot(Path.Combine(ContentFolder.FullPath, "../tests/Crowd/gallery")));
        ContentFolder.Mount("crowd");
    }

    public void Dispose()
    {
        string[] errors = [.. play.Errors];
        play.Dispose();
        Assert.Empty(errors);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.5)]
    [InlineData(5)]
    public void TheChestPaysAllItsCoinsHoweverEarlyItIsClosedAndCannotBeOpenedAgain(double seconds)
    {
        Open("Chest");
        Tap("Chest/Panel/Open");
        Play.Wait(seconds);
        if (CurrentPage == Page.ChestOpen) Play.Strike(Key.Escape);

        Tap("Buttons/Chest");
        Tap("Chest/Panel/Open");

        Assert.Equal((75, true), (Scene.FindComponent<ChestCounter>()!.Coins, Play.Find("Gallery/Chest/Panel/Open").Active));
    }

    [Theory]
    [InlineData("Offer", 9)]
    [InlineData("Prize", 3)]
    [InlineData("Banner", 3)]
    public void TimedWindowsCloseByThemselves(string window, int seconds)
    {
        Open(window);

        Play.Wait(seconds - 0.5);
        Assert.NotEqual(Page.Base, CurrentPage);
        Play.Wait(1);
        Assert.Equal(Page.Base, CurrentPage);
    }

    [Fact]
    public void TheShadeCoversOtherWindowsAndItsCloudsDriftApart()
    {
        Play.Open("clouds");
        Play.Frames(2);
        var (left, right) = (Play.Find("UI/Clouds/Top").Transform, Play.Find("UI/Clouds/High").Transform);
        var (leftAt, rightAt) = (left.Offset.X, right.Offset.X);

        Play.Wait(1);

        Assert.InRange(leftAt - left.Offset.X, 59, 301);
        Assert.InRange(right.Offset.X - rightAt, 59, 301);
        Assert.Equal(1, Play.Find("UI/Clouds").Transform.SiblingIndex);
    }

    static void Open(string window)
    {
        Play.Open("windows");
        Play.Wait(2);
        ExtensionsBase.GetData<DataResource>(ReferenceType.Resources, "resources.time.daily")!.Set(ExtensionsBase.CurrentTime());
        ExtensionsBase.GetData<DataBool>(ReferenceType.Bools, "bools.privacyPolicy")!.Set(true);
        Tell(Message.PrivatePolicyAgreed);
        Play.Until(() => CurrentPage == Page.Base);
        Tap("Buttons/" + window);
    }

    static void Tap(string path)
    {
        Play.Wait(0.3);
        Play.Tap("Gallery/" + path);
        Play.Wait(0.2);
    }
}
