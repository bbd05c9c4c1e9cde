/*
 * Plays through the menu, its pages and the loading screen as a player would, by tapping objects
 * named by their path. A FacultyGame starts the real content in each test that needs it, and a
 * Receiver subscribed to the UI records the messages sent in between. Tests then compare the
 * current page, the labels and the order of those messages. Other checks call a window or the data
 * collection directly.
 */
using Vrex.FARM;

namespace Faculty.Tests;

public class MenuTests
{
    [Fact]
    public void EveryContentFileLoadsWithoutErrors() => Assert.Empty(ContentFiles.ErrorsIn("faculty"));

    [Fact]
    public void TheMenuHasAColumnOfTwoTallAndOneOfFourShortEntries()
    {
        using var game = new FacultyGame();
        var window = new SceneObject("Menu");
        window.Transform.Size = new(1080, 1920);
        var items = window.Add<WindowMenuFaculty>().Items.Cast<ItemMenuFaculty>();

        // A tall entry is as high as two short ones and the gap between them: 2 * 417 + 50 = 884.
        // It also counts as two in the index, so the second tall entry has index 2. Both columns
        // are 1818 pixels high in total.
        Assert.Equal(
            [
                ("Training", 0, new(465, 884), new(-257, 467)), ("Towers", 2, new(465, 884), new(-257, -467)),
                ("Statistics", 0, new(465, 417), new(257, 701)), ("Achievements", 1, new(465, 417), new(257, 234)),
                ("Options", 2, new(465, 417), new(257, -233)), ("Blank page", 3, new(465, 417), new(257, -700)),
            ],
            items.Select(item => (item.text.Text, item.View.index, item.Rect.Size, item.Rect.Offset)));
    }

    [Theory]
    [InlineData(450, 1000), InlineData(900, 900), InlineData(2100, 900)]
    public void MenuEntriesLinksAndButtonsOpenTheirPagesInAnyWindow(float width, float height)
    {
        using var game = new FacultyGame();
        Display.Size = new(width, height);
        Play.Frames(2);
        var hub = new Receiver();
        MonoBehaviourBase.UI!.AddSubscriber(hub);
        Tap("Menu/ItemL_1");
        var box = Find("Page/Box").Get<ZuTextBox>()!;
        // The first page has nothing to go back to, so the button is hidden until a link is
        // followed.
        Assert.False(Shows("Page/Back"));

        Tap("Page/Box/Text/Links/Link0");
        Assert.Equal(("Achievements", "achievements"), (box.titleLabel.Text, hub.Heard.Single(heard => heard.Message == Message.TextBoxLink).Parameters.Get<ZuParams>(0)!._string));
        Tap("Page/Back");
        Assert.Equal("Towers", box.titleLabel.Text);
        Tap("Page/Box/Text/Links/Link0");
        // Escape goes back one page like the button and does not close the window, so Towers is
        // shown again.
        Play.Strike(Key.Escape);
        Assert.Equal((Page.Tutorial, "Towers"), (CurrentPage, box.titleLabel.Text));
        Tap("Page/Close");
        Assert.Equal(Page.Base, CurrentPage);
        Assert.NotNull(Scene.Find("Backdrop/Background"));
        // Missing content may be logged below the error level, so the message text is searched
        // too.
        Assert.DoesNotContain(game.Lines, line => line.Level == LogLevel.Error || line.Text.Contains("was not found"));
    }

    [Fact]
    public void EveryPageIsTranslatedWhenTheLanguageChanges()
    {
        using var game = new FacultyGame();
        Assert.Empty(Languages.LabelsLeftBehind(() => Array.ForEach(["Menu/ItemL_0", "Page/Close"], Tap)));
    }

    [Fact]
    public void TheLoadingScreenShowsProgressWaitsForConsentAndThenOpensTheStartPage()
    {
        using var game = new FacultyGame(agrees: false);
        var (screen, hub) = (Scene.FindComponent<WindowLoadingScreenFaculty>()!, new Receiver());
        MonoBehaviourBase.UI!.AddSubscriber(hub);
        screen.Reaction(Message.LoadingProgress, [0.456f]);
        // The start page is requested while consent is still missing, so it has to be remembered
        // and must not open yet.
        screen.Reaction(Message.SetStartPage, [Page.Levels]);
        // The percentage is cut off, not rounded: 0.456 shows 45%, while the bar keeps the exact
        // amount.
        Assert.Equal((Page.PrivacyPolicy, "Loading… 45%", 0.456f), (CurrentPage, screen.percentText!.Text, screen.progressBar.Amount));
        Assert.Equal(new Vector2(760, 100), screen.viewProgress.GetWidget("Frame")!.Size);

        Tap("PrivacyPolicy/Agree");
        // The base page is set before the requested one, which is why returning from Levels leads
        // to it.
        Assert.Equal([Page.Base, Page.Levels], hub.Heard.Where(heard => heard.Message == Message.SetPage).Select(heard => heard.Parameters.Get<Page>(0)));
        game.Return();
        Assert.Equal(Page.Base, CurrentPage);
    }

    [Fact]
    public void TheFacultyCollectionIsEmptyAndReturnsTheOtherCollectionsOfTheProfile()
    {
        using var game = new FacultyGame();
        var data = Scene.FindComponent<WindowMenuFaculty>()!.Data!;
        // Adds an item to the reference list before Init, to show that Items stays empty all the
        // same.
        data.Reference!.items.Add(new() { id = "bonuses.chalk" });
        data.Init();

        Assert.Empty(data.Items);
        // Must be the very object that the profile holds, since a copy would not follow changes of
        // the amount.
        Assert.Same(game.Resource("gold"), data.Gold);
        Assert.True(data is { Tutorials: null, Tutorial: null, Purchases: not null, Resources: not null, Rank: not null });
        // Calling Init by hand must not leave a second subscriber, which would receive each
        // message twice.
        Assert.Single(((StaticBehaviour)MonoBehaviourBase.UI!).Subscribers.OfType<DataFaculty>());
        Assert.Contains("farm", MonoBehaviourBase.Profile!.Serialize().Keys);
        Assert.Empty(game.Errors);
    }
}
