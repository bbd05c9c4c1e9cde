using Vrex;

namespace Framework.Tests.Core;

public sealed class LoadingTests : IDisposable
{
    readonly TemporaryFolder folder = new();
    Play play = null!;

    public LoadingTests() => Start();

    public void Dispose()
    {
        play.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void ThePlayerIsAskedForConsentOnceAndCannotSkipIt()
    {
        Assert.InRange(int.Parse(Play.Find("Percent").Get<Label>()!.Text), 10, 90);
        Play.Strike(Key.Escape);
        Play.Frames(20);
        Assert.Equal(Page.PrivacyPolicy, CurrentPage);

        Play.Strike(Key.Escape);
        Assert.Equal(Page.PrivacyPolicy, CurrentPage);
        Play.Tap("UI/Windows/PrivacyPolicy/Panel/Read");
        Find("PrivacyPolicy/Panel/Policy");

        Play.Tap("UI/Windows/PrivacyPolicy/Panel/Agree");
        Assert.Equal(Page.Base, CurrentPage);
        Play.Wait(10);

        Start();
        Play.Frames(20);
        Assert.Equal(Page.Base, CurrentPage);
    }

    [Fact]
    public void AfterConsentTheRequestedPageOpens()
    {
        Play.Frames(20);
        Tell(Message.RequestPage, Page.Settings);
        Tell(Message.RequestPage, Page.PrivacyPolicy, Page.Shop);
        Play.Frames(1);

        Play.Tap("UI/Windows/PrivacyPolicy/Panel/Agree");

        Assert.Equal(Page.Shop, CurrentPage);
    }

    /// <summary>Starts the game, and stops in the middle of loading the profile.</summary>
    void Start()
    {
        play?.Dispose();
        play = new();
        ContentFolder.MountCommon();
        DataFolder.Current = new DataFolder(folder.Path);
        Scene.Load("scenes/start");
        Play.Frames(8);
    }
}
