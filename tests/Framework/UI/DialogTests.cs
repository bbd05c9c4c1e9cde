using Vrex;

namespace Framework.Tests.UI;

public sealed class DialogTests : IDisposable
{
    readonly Play play = new();
    readonly UIMain hub = new SceneObject("UI").Add<UIMain>(hub => (hub.mode, hub.pathToLoading) = (UIInstantiateMode.None, "none"));
    readonly Receiver others = new();

    public DialogTests() => hub.AddSubscriber(others);
    public void Dispose() => play.Dispose();

    [Fact]
    public void ConfirmingTheExitIsReportedOnce()
    {
        var dialog = Open<WindowApplyExit>(Page.ApplyExit);
        dialog.captionText = dialog.Object.Add<Label>();
        hub.Reaction(Message.ApplyExitWindow, ["Leave?", Page.Battle]);
        Assert.True(dialog.Object.Active);
        Assert.Equal("Leave?", dialog.captionText.Text);

        hub.Reaction(Message.ApplyWindowApply, []);

        Assert.False(dialog.Object.Active);
        Assert.Equal([Page.Battle, true], Assert.Single(others.Heard, heard => heard.Message == Message.ApplyWindowApply && heard.Parameters.Length > 0).Parameters);
    }

    [Fact]
    public void ANewAnnouncementIsShownForItsFullTime()
    {
        var banner = Open<WindowAnnoncement>(Page.None);
        banner.label = banner.Object.Add<Label>();
        hub.Reaction(Message.Annoncement, ["first"]);
        Play.Wait(2);
        hub.Reaction(Message.Annoncement, ["second"]);
        Play.Wait(2);
        Assert.True(banner.Object.Active);
        Assert.Equal("second", banner.label.Text);
        Play.Wait(1.1);
        Assert.False(banner.Object.Active);
    }

    [Fact]
    public void OnlyOneTabOfTheSettingsIsOpen()
    {
        var settings = Open<WindowSettings>(Page.Settings, window =>
        {
            foreach (var type in new[] { OptionsGroupType.Sound, OptionsGroupType.Game, OptionsGroupType.Video })
                new SceneObject($"{type}", window.Transform).Add<SettingGroup>(group => group.Type = type);
            new SceneObject("Twin", window.Transform).Add<SettingGroup>(group => group.Type = OptionsGroupType.Video);
        });
        hub.Reaction(Message.ToSettings, []);
        Play.Frames(1);
        Assert.Equal(["Game"], OpenTabs());

        settings.Object.Find("Sound")!.Get<SettingGroup>()!.Click();
        Assert.Equal(["Sound"], OpenTabs());
        settings.Object.Find("Twin")!.Get<SettingGroup>()!.Click();
        Assert.Equal(["Video"], OpenTabs());

        IEnumerable<string> OpenTabs() => settings.Object.GetAllBelow<SettingGroup>().Select(group => group.Object.Name);
    }

    static T Open<T>(Page page, Action<T>? prepare = null) where T : Window, new()
    {
        var window = new SceneObject(typeof(T).Name).Add<T>(window => window.pages = [page]);
        prepare?.Invoke(window);
        Play.Frames(1);
        return window;
    }
}
