using Vrex;

namespace Framework.Tests.Core;

public sealed class LoadingTests : IDisposable
{
    readonly TemporaryFolder folder = new();
    Play play = null!;

    public LoadingTests() => Start();

    static Page CurrentPage => MonoBehaviourBase.UI!.CurrentPage;

    public void Dispose()
    {
        play.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void ThePlayerIsAskedForConsentOnceAndCannotSkipIt()
    {
        Assert.Equal("70", Play.Find("Percent").Get<Label>()!.Text);
        Play.Strike(Key.Escape);
        Play.Frames(20);
        Assert.Equal(Page.PrivacyPolicy, CurrentPage);

        Play.Strike(Key.Escape);
        Assert.Equal(Page.PrivacyPolicy, CurrentPage);
        Play.Tap("UI/PrivacyPolicy/Panel/Read");
        Play.Find("UI/PrivacyPolicy/Panel/Policy");

        Play.Tap("UI/PrivacyPolicy/Panel/Agree");
        Assert.Equal(Page.Base, CurrentPage);
        Play.Wait(10);

        Start();
        Play.Frames(20);
        Assert.Equal(Page.Base, CurrentPage);
    }

    [Fact]
    public void OpenedFromElsewhereItLeadsOn()
    {
        Play.Frames(20);
        ExtensionsBase.Reaction(StaticType.UI, Message.RequestPage, Page.Settings);
        ExtensionsBase.Reaction(StaticType.UI, Message.RequestPage, Page.PrivacyPolicy, Page.Shop);
        Play.Frames(1);

        Play.Tap("UI/PrivacyPolicy/Panel/Agree");

        Assert.Equal(Page.Shop, CurrentPage);
    }

    /// <summary>Up to the middle of reading the profile.</summary>
    void Start()
    {
        play?.Dispose();
        play = new();
        Resources.Mount(new FolderRoot(Path.Combine(ContentFolder.FullPath, "common")));
        DataFolder.Current = new DataFolder(folder.Path);
        Scene.Load("scenes/start");
        Play.Frames(1);
        var ui = new SceneObject("UI");
        ui.Add<Canvas>();
        ui.Add<UIMain>();
        Play.Frames(8);
    }
}
