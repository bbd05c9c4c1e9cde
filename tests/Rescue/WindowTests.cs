using static Rescue.Tests.RescueGame;

namespace Rescue.Tests;

public sealed class WindowTests : IDisposable
{
    const string Extras = """
        { "children": [
          { "name": "Subscribe", "PanelSubscribe": { "selfRect": "Offer", "subscribeButton": "Offer" } },
          { "name": "Top", "WindowTopRescue": { "pages": ["Career"] } },
          { "name": "Offer", "Button": {} }
        ] }
        """;

    readonly RescueGame game = new(NoTraffic, ("UI/Parts/Base/Extras.json", Extras));

    static string[] Buildings => [.. new[] { "Coop", "Barn", "Hay", "Garden", "Silo", "Orchard", "Pond", "Mill" }.Where(name => Level.Yard!.Transform.Parent!.Object.Find(name)!.Active)];

    public void Dispose() => game.Dispose();

    [Theory, InlineData(1, true), InlineData(2, false)]
    public void OnlyTheFirstLevelExplainsHowToMoveAndThenHowToStop(int level, bool teaches)
    {
        GoTo(level);
        Begin();
        Assert.Equal((teaches, false), (Shows("Panel/Lesson"), Shows("Panel/Caution")));
        HoldUntil(() => Chain.Count > GameControllerResque.FirstCount);
        Assert.Equal((false, teaches), (Shows("Panel/Lesson"), Shows("Panel/Caution")));
        HoldUntil(() => Chain.Count > GameControllerResque.FirstCount + 1);
        Assert.Equal((false, false), (Shows("Panel/Lesson"), Shows("Panel/Caution")));
    }

    [Fact]
    public void FarmBuildingsAreBoughtOneAfterAnotherAndSaved()
    {
        game.Resource("money").Set(149);
        Tap("Menu/Upgrade");
        Assert.Equal(["Coop"], Buildings);
        game.Resource("money").Set(150);
        Tap("Menu/Upgrade");
        Play.Wait(1.5);
        // The next building is not for sale until the camera has shown this one.
        Assert.False(Shows("Menu/Upgrade"));
        Assert.True(Camera.Main!.HasInView(Level.Yard!.Transform.Position));
        Play.Wait(2);
        Assert.Equal(("Hay", "240"), (TextOf("Menu/Upgrade/Name"), TextOf("Menu/Upgrade/Price")));
        game.Crash();
        Play.Wait(1);
        Assert.Equal(["Coop", "Barn"], Buildings);
        Assert.Equal(0, game.Resource("money").Value);

        game.Resource("money").Set(10_000);
        for (var level = 2; level <= 7; level++)
        {
            Tap("Menu/Upgrade");
            Play.Wait(GameControllerResque.VisitTime);
        }
        Assert.Equal("3,689", TextOf("Panel/Stars/Label"));
        Assert.Equal((8, 3689, false, false), (Buildings.Length, game.Resource("money").Value, Shows("Menu/Upgrade"), game.Farm.Upgrade(game.Player)));
    }

    [Fact]
    public void OnlyAChangedFarmNameIsAcceptedAndMarkupInItIsShownAsText()
    {
        Tap("Panel/Settings");
        Tap("Settings/Panel/Switches/More/Name");
        Tap("EditUserName/Panel/Continue");
        Assert.Equal(Page.EditUserName, CurrentPage);
        Find("EditUserName/Panel/Field/Text").Get<TextInput>()!.FocusAndSelectAll();
        Play.Type(" <b>Oak ");
        Assert.False(Find("EditUserName/Panel/Sign").Get<Label>()!.Rich);
        Tap("EditUserName/Panel/Continue");
        Assert.Equal((Page.Settings, "<b>Oak"), (CurrentPage, game.Get<DataString>(ReferenceType.Strings, "strings.farmName").Value));
        Assert.Empty(game.Complaints);
    }

    [Theory, InlineData(0, 0, false), InlineData(100, 50, false), InlineData(100, 49, true)]
    public void TheOfferToReviveAppearsInTheSecondHalfAndEndsAfterItsCountdown(float way, float left, bool isOffered)
    {
        GoTo(2);
        Begin();
        (Chain[0].fullDistance, Chain[0].currentDistance) = (way, left);
        Hit(Chain[0]);
        Play.Wait(0.4);
        Assert.Equal(isOffered, Shows("Fail/Place/Paper/Revive"));
        if (!isOffered) return;
        Assert.Equal("9", TextOf("Fail/Place/Paper/Revive/Label"));
        Play.Wait(9);
        Assert.Equal("0", TextOf("Fail/Place/Paper/Revive/Label"));
        Play.Wait(1);
        Assert.Equal((Page.Fail, false), (CurrentPage, Shows("Fail/Place/Paper/Revive")));
    }

    [Fact]
    public void TheLeaderboardIsShownOnlyOnItsPageAndEscapeReturnsToTheMenu()
    {
        Assert.False(Shows("Extras/Top"));
        Tell(Message.RequestPage, Page.Career);
        Play.Wait(0.4);
        Assert.True(Shows("Extras/Top"));
        Leave();
        Assert.Equal((Page.Base, false), (CurrentPage, Shows("Extras/Top")));
    }

    [Fact]
    public void TheSubscriptionButtonDisappearsAfterTheSecondsGivenInTheMessage()
    {
        Assert.False(Shows("Extras/Offer"));
        var panel = Find("Extras/Subscribe").Get<PanelSubscribe>()!;
        panel.selfRect.Object.Active = true;
        panel.OnSubscribe();
        Play.Wait(6);
        Tell(Message.Subscribe, 2);
        Play.Wait(1.9);
        Assert.True(Shows("Extras/Offer"));
        Play.Wait(0.2);
        Assert.False(Shows("Extras/Offer"));
    }

    [Fact]
    public void PausingThroughThePanelSendsAPauseMessage()
    {
        Receiver listener = new();
        MonoBehaviourBase.UI!.AddSubscriber(listener);
        Find("Panel").Get<PanelStatesAnimal>()!.SetPause(true);
        Assert.Contains(listener.Heard, heard => heard is (Message.PauseGame, [true]));
    }

    [Fact]
    public void EveryPageIsTranslatedWhenTheLanguageChanges() => Assert.Empty(Languages.LabelsLeftBehind(() =>
    {
        foreach (var page in new[] { Page.GameMode, Page.Result, Page.Fail, Page.Settings, Page.EditUserName, Page.Base }) Tell(Message.RequestPage, page, 0f);
    }));
}
