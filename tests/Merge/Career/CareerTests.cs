namespace Merge.Tests.Career;

/// <summary>Tests the windows about the player: career, name and new ranks.</summary>
public sealed class CareerTests : IDisposable
{
    readonly MergeGame game = new(hasScreen: true);

    public CareerTests()
    {
        MergeGame.Enter();
        game.Tutorial.Complete();
    }

    public void Dispose() => game.EndWithoutErrors();

    [Theory]
    [InlineData(false, "There is nothing to restore")]
    [InlineData(true, "Your purchases are restored")]
    public void RestoringPurchasesReportsTheResult(bool hasBought, string answer)
    {
        Tell(Message.RequestPage, Page.Career, 2);
        Play.Wait(0.4);
        Tap("Career/Panel/Settings/Rows/NoAds/Buy");
        TapAnywhere("TestStore/Dialog/Panel/" + (hasBought ? "Buy" : "Cancel"));
        Tap("Career/Panel/Settings/Rows/Feedback/Restore");
        Assert.Equal(answer, Windows.TextOf("Warnings/Toast/Label"));
    }

    [Fact]
    public void EachTabOfTheCareerPageShowsItsContent()
    {
        TapAnywhere("Wheel");
        Assert.Equal(("Rank 1", "Captain"), (TextOf("Statistics/Level"), TextOf("Statistics/Name")));
        game.Gold.Set(4321);
        Assert.Equal("4,321", TextOf("Statistics/Gold/ItemParamView/Value"));

        var quest = game.Get<DataQuest>(ReferenceType.Quests, "quests.rating001");
        Tap("Career/Panel/Tabs/Glory");
        quest.SetAmount(45);
        bool[] reached = [.. Scene.FindComponents<ItemAwardMergeGames>().Select(medal => !medal.icon.Greyed)];
        Assert.Equal([true, true, true, true, false, false, false, false, false, false], reached);
        Assert.False(Shows("Career/Panel/Statistics"));

        Tap("Career/Panel/Tabs/Settings");
        Tap("Career/Panel/Settings/Rows/Id/Copy");
        Assert.Equal(game.Get<DataString>(ReferenceType.Strings, "strings.playerId").Value, Device.Clipboard.Text);
        Assert.StartsWith("Player_", Device.Clipboard.Text);
        Assert.Equal("Player ID copied", Scene.FindComponent<PanelWarning>()!.warningText!.Text);
        game.Get<DataPurchase>(ReferenceType.Purchases, "quorvel.brindlemoor.purchases.adsremove").Final(game.Player, "");
        Assert.False(Shows("Career/Panel/Settings/Rows/NoAds"));

        Tap("Career/Panel/Close");
        Assert.False(Shows("Career/Panel"));
    }

    [Theory]
    [InlineData("  Anne Bonny ", "Anne Bonny")]
    [InlineData("<b>Bo</b>", "<b>Bo</b>")]
    [InlineData("Blackbeard the Terrible", "Blackbeard the T")]
    [InlineData("   ", "Captain")]
    public void ANameEnteredInTheSettingsIsTrimmedAndShortened(string typed, string name)
    {
        Tell(Message.RequestPage, Page.Career, 2);
        Play.Wait(0.4);
        Play.Tap("UI/Windows/Career/Panel/Settings/Rows/Name/Field");
        Assert.Null(TextInput.Focused);
        Tap("Career/Panel/Settings/Rows/Name/Edit");
        TextInput.Focused!.Text = "";
        Play.Type(typed);
        Tap("Career/Panel/Close");
        Assert.Equal(name, Name);
    }

    [Fact]
    public void TheDefaultNameFollowsTheLanguage()
    {
        TapAnywhere("Wheel");
        ExtensionMethods.Localization!.SetSystemLanguage(Language.Russian);
        Play.Frames(1);
        Assert.Equal(("Капитан", "Капитан"), (Name, TextOf("Statistics/Name")));
    }

    [Fact]
    public void TheNameWindowAcceptsOnlyANewName()
    {
        Tell(Message.RequestPage, Page.EditUserName, Page.Base);
        Play.Wait(0.4);
        var (save, field) = (Find("EditUserName/Panel/Continue").Get<Button>()!, Scene.FindComponent<WindowEditUsernameMergeGame>()!.inputField);
        foreach (var (text, isNew) in new[] { ("", false), ("  ", false), ("Captain ", false), (" Bo ", true) })
        {
            field.Text = text;
            Assert.Equal(isNew, save.Interactable);
        }
        Tap("EditUserName/Panel/Continue");
        Assert.Equal(("Bo", Page.Base), (Name, CurrentPage));
    }

    [Theory]
    [InlineData("Bo", Key.Enter, "Bo", false)]
    [InlineData(" ", Key.Enter, "Captain", true)]
    [InlineData("", Key.Escape, "Captain", false)]
    [InlineData("Bo", Key.Escape, "Captain", true)]
    public void TheNameWindowCanBeUsedWithEnterAndEscape(string typed, Key key, string name, bool staysOpen)
    {
        Tell(Message.RequestPage, Page.EditUserName, Page.Base);
        Play.Wait(0.4);
        Play.Type(typed);
        Play.Strike(key);
        Play.Wait(1);
        Assert.Equal((name, staysOpen), (Name, CurrentPage == Page.EditUserName));
    }

    [Fact]
    public void TheNameWindowReturnsToTheCareerHoweverItIsClosed()
    {
        TapAnywhere("Wheel");
        foreach (var close in (Action[])[() => Tap("EditUserName/Panel/Close"), Windows.Escape, Save])
        {
            Tap("Career/Panel/Statistics/Edit");
            close();
            Assert.Equal(Page.Career, CurrentPage);
        }

        static void Save()
        {
            Play.Type("Bo");
            Tap("EditUserName/Panel/Continue");
        }
    }

    /// <summary>Each third of the bar stands for the way to the next rank with gems, of which there is one every five ranks. The last rank has no next chest.</summary>
    [Theory]
    [InlineData(2, "Rank 1", 0.25f / 3, 0)]
    [InlineData(12, "Rank 1", 0.8f, 2)]
    [InlineData(15, "Rank 1", 1, 3)]
    [InlineData(16, "Rank 15", 0.2f / 3, 0)]
    [InlineData(60, "Rank 45", 1, 3)]
    public void ANewRankIsCelebratedOnReturnToTheMainPage(int level, string start, float progress, int reached)
    {
        game.Get<DataResource>(ReferenceType.Resources, "resources.experience").Increment(MonoBehaviourBase.RankSystem!.GetRank(level - 1)!.Cost);
        Tell(Message.RequestPage, Page.Base);
        Play.Wait(0.2);
        var window = Scene.FindComponent<WindowLevelUpMergeGame>()!;
        Assert.Equal(($"{level}", $"Rank {level + 1}", start), (window.txtUserLevel.Text, window.txtUserLevelChest.Text, window.txtStartLevel.Text));
        Assert.Equal(progress, window.experienceProgress.Value, 0.001f);
        Assert.Equal(level < 60, window.txtUserLevelChest.Object.ActiveInScene);
        Assert.Equal(reached, new[] { window.objGotText1, window.objGotText2, window.objGotText3 }.Count(mark => mark.Active));
    }

    /// <summary>A player who stays on the board reaches several ranks before the next celebration.</summary>
    [Fact]
    public void TheRewardsOfAllNewRanksAreAddedUp()
    {
        var (gems, berths) = (game.Gems.Value, game.Board.Items.Count);
        foreach (var level in new[] { 2, 5, 10 }) game.Resource("experience").Set(MonoBehaviourBase.RankSystem!.GetRank(level - 1)!.Cost);
        Tell(Message.RequestPage, Page.Base);
        Play.Wait(2);
        Assert.Equal((gems + 11, berths + 5), (game.Gems.Value, game.Board.Items.Count));
        Assert.Equal(["+5", "+2", "11", "100,000"], Awards);
    }

    [Fact]
    public void AMissedRankCelebrationIsShownOnceAfterARestart()
    {
        game.Resource("experience").Increment(MonoBehaviourBase.RankSystem!.GetRank(5)!.Cost);
        foreach (var isCelebrated in new[] { true, false })
        {
            game.Return();
            Play.Wait(3);
            Assert.Equal(isCelebrated, Shows("LevelUp"));
        }
    }

    /// <summary>The chest of a rank without gems contains gold.</summary>
    [Theory]
    [InlineData(9, "box_gold", "100,000")]
    [InlineData(10, "box_gems", "6", "+1")]
    [InlineData(11, "box_gold", "+1")]
    public void TheRewardsOfARankAreShown(int level, string chest, params string[] amounts)
    {
        Tell(Message.RequestPage, Page.LevelUp, MonoBehaviourBase.RankSystem!.GetRank(level - 1));
        Play.Wait(0.1);
        Assert.Equal(amounts, Awards);
        Assert.Equal(Resources.Load<Picture>("UI/Icons/Rewards/" + chest), Scene.FindComponent<WindowLevelUpMergeGame>()!.chestCurImage.Picture);
        Play.Wait(1.5);
        Tap("LevelUp/Column/Exit");
        Assert.Equal(Page.Base, CurrentPage);
    }

    [Fact]
    public void ARewardOfZeroIsShownAsNone()
    {
        var nothing = new ReferenceRewardUniversal { resourceType = ReferenceType.Slots, amount = 0, icon = "UI/Icons/PermanentBonuses/berths" };
        var award = UIItemType.ItemLevelUpAward.Create<ItemLevelUpAwardMergeGames>(Play.Find("UI/Windows").Transform, nothing)!;
        Assert.Equal("None", award.specialAmountText.Text);
    }

    static IEnumerable<string> Awards =>
        Scene.FindComponents<ItemLevelUpAwardMergeGames>().Select(award => award.specialAmountPlace.Active ? award.specialAmountText.Text : award.amountText.Text);

    string Name => game.Get<DataString>(ReferenceType.Strings, "strings.login").Value;

    static string TextOf(string path) => Find("Career/Panel/" + path).Get<Label>()!.Text;
}
