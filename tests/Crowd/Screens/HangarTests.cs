using Vrex.UI;

namespace Crowd.Tests;

/// <summary>The hangar with its buttons and popups, and the order of the popups.</summary>
public sealed class HangarTests : ScreenTest
{
    [Theory]
    [InlineData("Settings", Page.Settings)]
    [InlineData("Player/Edit", Page.EditUserName)]
    [InlineData("Left/Quests", Page.Quests)]
    [InlineData("Skins", Page.Shop)]
    [InlineData("Effects", Page.Equipment)]
    public void AButtonOpensItsPageAndEscapeReturnsToTheHangar(string button, Page page)
    {
        Tap("Hangar/" + button);
        Assert.Equal(page, CurrentPage);

        Assert.All(game.ClosePopups(), seen => Assert.Equal(page, seen));
    }

    [Fact]
    public void EscapeAsksBeforeQuittingAndSpaceStartsAMatch()
    {
        Escape();
        Tap("Quit/Panel/Stay");
        Assert.Equal((Page.Base, false), (CurrentPage, Device.QuitRequested));
        Escape();
        Tap("Quit/Panel/Leave");
        Assert.True(Device.QuitRequested);

        Escape();
        Play.Wait(0.5);
        Play.Strike(Key.Space);
        Assert.Equal(Page.Battle, CurrentPage);
    }

    [Fact]
    public void PopupsWaitForTheHangarAndOpenInTheOrderOfTheirRequests()
    {
        var queue = MonoBehaviourBase.EventsQueue!;
        Tap("Hangar/Player/Edit");
        queue.AddToQueue(StaticType.UI, Message.RequestPage, true, Page.Congratulation, game.Skin("chef"));
        queue.AddToQueue(StaticType.UI, Message.RequestPage, true, Page.VIP);
        queue.AddToQueue(StaticType.UI, Message.RequestPage, true, Page.Congratulation, game.Effect("kill.balloons"));
        queue.AddToQueue(StaticType.UI, Message.RequestPage, true, priority: 9, Page.RateUs);
        queue.RemoveFromQueue(Page.VIP);
        queue.RemoveFromQueue(Page.Quests);

        Tap("EditUserName/Panel/Close");
        Assert.Equal(("New skin!", "Chefs"), (TextOf("Unlocked/Panel/Title/Label"), TextOf("Unlocked/Panel/Name")));
        Tap("Unlocked/Panel/Ok");
        Assert.Equal(("New victory effect!", "Balloons"), (TextOf("Unlocked/Panel/Title/Label"), TextOf("Unlocked/Panel/Name")));
        Assert.Equal([Page.Congratulation, Page.RateUs], game.ClosePopups());
    }

    [Fact]
    public void ASecondAnnouncementReplacesTheContentOfTheOpenPopup()
    {
        foreach (var skin in new[] { "chef", "pirate" })
        {
            MonoBehaviourBase.EventsQueue!.AddToQueue(StaticType.UI, Message.RequestPage, true, Page.Congratulation, game.Skin(skin));
            Play.Wait(0.5);
        }
        Assert.Equal("Pirates", TextOf("Unlocked/Panel/Name"));
        Assert.Equal([Page.Congratulation], game.ClosePopups());
    }

    [Fact]
    public void ASpecialDayIsAnnouncedOnceAndOnlyAfterTheFirstMatches()
    {
        game.SetDay("magnet");
        game.SpecialDays.Current!.SetInformed(false);
        Assert.Empty(game.ClosePopups());

        Tap("Hangar/Settings");
        game.Long("battles").Set(8);
        game.Resource("experience").Set(60);
        Escape();

        Assert.Equal([Page.Event, Page.Congratulation, Page.LevelUp, Page.CongratulationFeature], game.ClosePopups().Order());
        Assert.True(Shows("Hangar/Right/NoAds"));
        ReopenHangar();
        Assert.Empty(game.ClosePopups());
    }

    [Theory]
    [InlineData(Page.RemoveAds, "RemoveAds")]
    [InlineData(Page.VIP, "Offer")]
    public void TheRemovalOfAdsIsNeitherAnnouncedNorOfferedToPlayersWhoOwnIt(Page page, string window)
    {
        Request(page);
        Tap(window + "/Panel/Buy");
        BuyInStore();
        game.ClosePopups();

        game.Long("battles").Set(8);

        Assert.DoesNotContain(Page.CongratulationFeature, game.ClosePopups());
        Assert.False(Shows("Hangar/Right/NoAds"));
    }

    [Fact]
    public void TheStarterOfferPromisesNoAdsOnlyToPlayersWhoHaveAds()
    {
        Assert.True(ShowsNoAds());
        game.Get<DataPurchase>(ReferenceType.Purchases, ProfileCrowd.RemoveAdsId).Final(game.Player, "");
        Assert.False(ShowsNoAds());
        Tap("Offer/Panel/Buy");
        BuyInStore();
        Assert.Equal(10, game.Long("peoples.bonus").Value);

        bool ShowsNoAds()
        {
            game.ClosePopups();
            Request(Page.VIP);
            return Shows("Offer/Panel/Lines/NoAds");
        }
    }

    [Fact]
    public void NoWordIsWiderThanItsButtonInAnyLanguage()
    {
        foreach (var language in new[] { Language.English, Language.Russian, Language.German, Language.French, Language.Spanish, Language.Italian, Language.Portuguese, Language.Turkish })
        {
            ExtensionMethods.Localization!.SetSystemLanguage(language);
            Play.Frames(1);
            Assert.All(Find("Hangar").GetAllBelow<Button>(), button => Assert.All(
                button.Object.GetAllBelow<Label>().Where(label => label.Object.ActiveInScene && label.Text != ""),
                label => Assert.InRange(label.Lines.Max(line => line.Width), 0, button.Transform.Size.X)));
        }
    }

    [Fact]
    public void AClimbOnALeaderboardIsAnnouncedRightAfterTheMatchThatBroughtIt()
    {
        var kills = game.Get<DataTop>(ReferenceType.Tops, "tops.kills");
        kills.Enter();
        kills.SaveLastPlace();
        game.Long("kills.tournament").Increment(1000);
        ReopenHangar();
        Assert.Equal([Page.CongratulationTop], game.ClosePopups());
    }

    [Fact]
    public void AClimbThatIsLostBeforeItsWindowOpensLeavesThoseOnOtherLeaderboards()
    {
        Tap("Hangar/Player/Edit");
        Climb("recruits");
        Climb("kills");
        game.Long("kills.tournament").Set(0);
        ExtensionsBase.GetDatas<DataTops>(ReferenceType.Tops)!.UpdateStandings();

        Tap("EditUserName/Panel/Close");
        Assert.Equal("tops.recruits".Translate(), TextOf("PlaceInformer/Panel/Title/Label"));
        Assert.Equal([Page.CongratulationTop], game.ClosePopups());

        void Climb(string name)
        {
            var top = game.Get<DataTop>(ReferenceType.Tops, "tops." + name);
            top.Enter();
            top.SaveLastPlace();
            game.Long(name + ".tournament").Increment(1_000_000);
            GameManagerCrowd.CheckTops();
        }
    }

    /// <summary>After a restart, the rows are created when the table opens.</summary>
    [Fact]
    public void ATableOfTheWeekShowsThePlayersRowInItsFirstPicture()
    {
        game.SetDay("magnet");
        Tap("Hangar/Left/ItemEvent");
        Tap("Event/Panel/Wins/Enter/Join");
        game.Return();
        game.ClosePopups();
        game.SetDay("magnet");
        Play.Wait(1);
        Play.Tap(Root + "Hangar/Left/ItemEvent");

        var row = Shown<ItemTop>().Single(item => item.DataMember.IsMe).Transform;
        var list = Find("Event/Panel/Wins/List").Transform;
        Assert.InRange(list.FromWorld(row.Position).Y, list.Area.Min.Y, list.Area.Max.Y);
    }

    [Fact]
    public void TheWindowAndTheButtonOfASpecialDayDisappearWhenItEnds()
    {
        game.SetDay("magnet");
        var day = game.SpecialDays.Current!;
        Tap("Hangar/Left/ItemEvent");
        Tap("Event/Panel/ToKills");
        Tap("Event/Panel/Kills/Enter/Join");
        Assert.Equal(("Magnet day", 50), (TextOf("Event/Panel/Title/Label"), Shown<ItemTop>().Count));
        Assert.All(game.Get<DataTop>(ReferenceType.Tops, "tops.kills").Members.Items, member => Assert.InRange(member.Score, 0, 100));

        Clock.SetNow(Clock.Now.AddDays(1).AddSeconds(5));
        game.Resource("time.daily").Set(ExtensionsBase.GetTimestamp(Clock.Now));
        Play.Wait(1.5);
        Assert.True(Shows("Hangar") && !Shows("Hangar/Left/ItemEvent"));

        day.SetInformed(false);
        Tell(Message.RequestPage, Page.Event, Page.Base, day);
        Play.Frames(2);
        Assert.True(Shows("Hangar") && !day.IsInformed);
    }

    [Fact]
    public void TheCalendarGivesEachDailyRewardOnceHoweverItIsClosed()
    {
        NextDay();
        Assert.Equal(("0/7", 0, 6), Calendar());
        Tap("Calendar/Panel/Get");
        Assert.Equal(("+40", 40), (TextOf("Reward/Panel/Name"), game.Coins.Value));

        NextDay();
        Assert.Equal(("1/7", 1, 5), Calendar());
        Assert.True(Find("Calendar/Panel/Get").Get<Button>()!.Interactable);
        Assert.Equal([Page.DailyBonus, Page.CongratulationUniversal], game.ClosePopups());

        NextDay();
        game.Return();
        Assert.Empty(game.ClosePopups());
        Assert.Equal((40 + 60 + 80, 3), (game.Coins.Value, game.Long("daily").Value));

        void NextDay()
        {
            game.ClosePopups();
            Clock.SetNow(Clock.Now.AddDays(1));
            Play.Wait(0.5);
        }

        static (string, int Taken, int Locked) Calendar() =>
            (TextOf("Calendar/Panel/Week/Label"), Shown<ItemDailyBonusCrowd>().Count(day => day.imageApply.Active), Shown<ItemDailyBonusCrowd>().Count(day => day.imageLock!.Active));
    }

    [Fact]
    public void TheCoinDisplayCountsCoinsWhenTheyArriveAndFormatsThemForTheLanguage()
    {
        var purse = Shown<ItemResource>().Single().value!;
        game.Coins.Set(5);
        game.Coins.Increment(40);
        Play.Wait(0.5);
        Assert.Equal("5", purse.Text);
        game.Coins.Increment(-3);
        Assert.Equal("2", purse.Text);

        Play.Wait(1.5);
        Assert.Equal("42", purse.Text);

        game.Coins.Set(1234);
        Assert.Equal("1,234", purse.Text);
        ExtensionMethods.Localization!.SetSystemLanguage(Language.German);
        Assert.Equal(1234d.ToFormatNumber(), purse.Text);
        Assert.NotEqual("1,234", purse.Text);
    }

    [Theory]
    [InlineData(null, 5)]
    [InlineData("doubleFollowers", 10)]
    public void AnAdAddsAsManyFollowersAsItsButtonSays(string? day, int followers)
    {
        var ads = TakeOverAds();
        game.SetDay(day);
        ReopenHangar();
        Assert.Equal($"+{followers}", TextOf("Hangar/Followers/Label"));

        game.SetDay(day == null ? "doubleFollowers" : null);
        Tap("Hangar/Followers");
        ads.End!(true);

        Assert.Equal($"+{followers}", TextOf("Reward/Panel/Name"));
        game.ClosePopups();
        Assert.Equal((5 + followers, false), (game.Manager.Preview.Followers.Count(), Shows("Hangar/Followers")));
    }

    [Fact]
    public void TheStarterOfferIsVisibleDuringItsSaleAndBuyingItHidesAllButtonsAboutAds()
    {
        Assert.False(Shows("Hangar/Right/Offer"));
        game.Long("battles").Set(8);
        game.Long("sessions").Set(8);
        Play.Wait(1.5);
        game.ClosePopups();
        Assert.StartsWith("71:59:", TextOf("Hangar/Right/Offer/Label"));
        Assert.True(Shows("Hangar/Right/NoAds"));

        Tap("Hangar/Right/Offer");
        Tap("Offer/Panel/Buy");
        BuyInStore();
        Play.Wait(1);
        game.ClosePopups();

        Assert.False(Shows("Hangar/Right/Offer") || Shows("Hangar/Right/NoAds") || Shows("Hangar/Followers"));
        Tap("Hangar/Settings");
        Assert.True(Shows("Settings/Panel/Buttons/Rate") && !Shows("Settings/Panel/Buttons/NoAds"));
    }

    [Fact]
    public void QuestsShowTheirProgressAndTheirUnlockedRewards()
    {
        Tap("Hangar/Left/Quests");
        Escape();
        game.Long("kills").Set(10);
        game.Long("crash.cars").Set(50);
        Tap("Hangar/Left/Quests");
        var quests = Shown<Vrex.UI.CROWD.ItemQuestCrowd>();

        Assert.Equal([("10/25", 0.4f), ("Done", 1)], new[] { quests[2], quests[4] }.Select(quest => (quest.condition.Text, quest.progressSlider.Amount)));
        Assert.Equal([(false, false), (false, true)], Grades(0));
        Assert.Equal([(true, false), (false, false)], Grades(2));

        IEnumerable<(bool Done, bool Locked)> Grades(int quest) =>
            quests[quest].Object.GetAllBelow<Vrex.UI.CROWD.ItemQuestGradeCrowd>().Select(grade => (grade.imageApply.Active, grade.imageLock!.Active));
    }

    [Fact]
    public void EveryPageIsTranslatedWhenTheLanguageChanges() => Assert.Empty(Languages.LabelsLeftBehind(() =>
    {
        Tap("Hangar/Settings");
        game.SetDay("lucky");
        game.Coins.Set(300);
        game.Long("battles").Set(8);
        game.Resource("experience").Set(60);
        Clock.SetNow(Clock.Now.AddHours(23));
        foreach (var button in new[] { "Left/ItemEvent", "Left/Quests", "Skins", "Effects", "Settings" })
        {
            game.ClosePopups();
            Tap("Hangar/" + button);
        }
        Tap("Settings/Panel/Switches/Music/Switch");
        Assert.Equal("Музыка", TextOf("Settings/Panel/Switches/Music/Label"));
    }));
}
