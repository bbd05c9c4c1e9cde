namespace Merge.Tests;

/// <summary>Tests the displays around the board.</summary>
public sealed class HudTests : IDisposable
{
    const long StepWithPremium = 28;

    readonly MergeGame game = new(hasScreen: true);

    public HudTests() => MergeGame.Enter();

    public void Dispose() => game.EndWithoutErrors();

    [Fact]
    public void TheGoldCounterReturnsToItsSizeAfterAPulse()
    {
        var amount = Find("Gold/Amount");
        for (var i = 1; i <= 20; i++)
        {
            game.Gold.Set(1000.0 * i);
            Play.Frames(i % 7);
        }
        Assert.NotEqual(Vector3.One, amount.Transform.LocalScale);
        Play.Wait(0.5);
        Assert.Equal(("20,000", Vector3.One), (TextOf("Gold/Amount"), amount.Transform.LocalScale));

        game.Return();
        Assert.False(Shows("PrivacyPolicy"));
        Assert.Equal("20,000", TextOf("Gold/Amount"));
    }

    [Fact]
    public void TheIncomeCountsOnlyShipsOnTheLanes()
    {
        Assert.Equal("0/s", TextOf("Gold/Income"));
        game.Place(2);
        game.Cell(0).SetState(UnitState.Busy);
        Play.Frames(2);
        Assert.Equal("9/s", TextOf("Gold/Income"));
        game.Place(5, 5);
        game.Cell(0).SetState(UnitState.Busy);
        Play.Frames(2);
        var one = game.Board.EarningInSecond;
        Assert.Equal($"{one.ToFormatNumber()}/s", TextOf("Gold/Income"));
        game.Cell(1).SetState(UnitState.Busy);
        Play.Frames(2);
        Assert.Equal($"{(2 * one).ToFormatNumber()}/s", TextOf("Gold/Income"));
        ExtensionMethods.Localization!.SetSystemLanguage(Language.Russian);
        Play.Frames(2);
        Assert.Equal($"{(2 * one).ToFormatNumber()}/с", TextOf("Gold/Income"));
    }

    /// <summary>The gold of ships is also paid when a boost starts and when a ship is called home. It must not look like a purchase then.</summary>
    [Fact]
    public void GainedGoldFliesAcrossWindowsButNotTheEarningOfShips()
    {
        var gains = Play.Find("Gains").Transform;
        PanelPlayer.Instance!.Set(["resources.gold"]);
        game.Place(5);
        game.Cell(0).SetState(UnitState.Busy);
        var gold = game.Gold.Value;
        for (var i = 0; i < 200 && game.Gold.Value <= gold; i++) Play.Wait(0.2);
        foreach (var action in (Action[])[() => { }, () => game.Get<DataTimeBonus>(ReferenceType.TimeBonuses, "timeBonuses.speedboost").Activate(), () => game.Cell(0).SetState(UnitState.Normal)])
        {
            action();
            Assert.InRange(game.Gold.Value, gold + 1, double.MaxValue);
            Play.Frames(2);
            Assert.Empty(gains.Children);
            gold = game.Gold.Value;
            Play.Wait(1);
        }

        game.Gold.Increment(3);
        Play.Frames(2);
        Assert.Equal(3, gains.Children.Count);
    }

    [Fact]
    public void TheResourceBarShowsTheResourcesForThePageAndTutorialStep()
    {
        Assert.Equal(["gems"], Resources());
        var gems = Play.MiddleOf("ItemResource [resources.gems]");

        PanelPlayer.Instance!.Set(["resources.gold", "resources.gems", "resources.premium"]);
        Play.Frames(2);
        Assert.Equal(["gold", "gems"], Resources());

        GoTo(StepWithPremium);
        Tell(Message.TutorialStepComplete, StepWithPremium - 1);
        Play.Frames(2);
        Assert.Equal(["gold", "gems", "premium"], Resources());

        Tell(Message.SetPage, Page.Main);
        Play.Frames(2);
        Assert.Equal(["gems", "premium"], Resources());
        Assert.Equal(gems, Play.MiddleOf("ItemResource [resources.gems]"));
    }

    [Fact]
    public void GainedGemsFlyToTheirCounter()
    {
        game.Gems.Increment(3);
        game.Gold.Increment(3);
        Play.Frames(2);
        Assert.Equal(["resources.gems 0", "resources.gems 1", "resources.gems 2"], Flying());
        Play.Wait(1.5);
        Assert.Empty(Flying());
        game.Gems.Increment(-3);
        Play.Frames(2);
        Assert.Empty(Flying());
    }

    [Fact]
    public void NotificationsAppearOneAfterAnotherByPriority()
    {
        var informer = MonoBehaviourBase.GameInformer!;
        informer.Create("base", 2, "UI/Icons/Toasts/ship", "second");
        informer.Create("other", 0, "UI/Icons/Toasts/ship", "elsewhere");
        informer.Create("base", 1, "UI/Icons/Toasts/ship", "third", 1.5f);
        informer.Create("base", 1, "UI/Icons/Toasts/ship", "fourth");

        Assert.Equal("second", News);
        Play.Wait(0.35 + 8 + 0.3);
        Assert.Equal("second", News);
        Play.Wait(0.3);
        Assert.Null(Scene.Find("Toast"));
        Play.Wait(0.5);
        Assert.Equal("third", News);
        Play.Wait(0.35 + 3 + 0.35 + 0.6);
        Assert.Equal("fourth", News);
        Assert.True(informer.HasNext("other"));
    }

    [Fact]
    public void TheRankDisplayShowsTheRankAndTheProgressToTheNext()
    {
        var fill = Find("Rank/Bar/Fill").Get<Image>()!;
        Assert.Equal(("1", 0), (TextOf("Rank/Wheel/Level"), fill.Amount));
        var experience = game.Get<DataResource>(ReferenceType.Resources, "resources.experience");

        // Rank 2 takes 6, rank 3 takes 28.
        experience.Increment(17);
        Tell(Message.MergeUnit, Play.Find("FastBuy").Transform, 2L);
        Play.Wait(1.1);
        Assert.Equal(("2", 0.5f), (TextOf("Rank/Wheel/Level"), fill.Amount));
        experience.Increment(5);
        Play.Wait(1.1);
        Assert.Equal("72%", TextOf("Rank/Bar/Label"));
        experience.Increment(1e9);
        Play.Wait(1.1);
        Assert.Equal(("60", 1), (TextOf("Rank/Wheel/Level"), fill.Amount));
    }

    [Fact]
    public void AnUpgradeIconOpensTheShopOnceTheTutorialAllowsIt()
    {
        var hub = new Receiver();
        ExtensionsBase.AddSubscriber(StaticType.UI, hub);
        var bonus = game.Get<DataPermanentBonus>(ReferenceType.PermatentBonuses, "permanentBonuses.trackEarning");
        var place = Play.Find("UI/Windows").Transform;
        GoTo(32);
        var view = UIItemType.ItemEquipmentIcon.Create<ItemEquipmentMergeGames>(place, bonus)!;
        Assert.False(view.button.Interactable);
        GoTo(33);
        bonus.Grade = 2;
        bonus.Send();
        Assert.True(view.button.Interactable);
        Assert.Equal("(Lv. 2)", view.levelText.Text);
        view.Object.Name = "Upgrade";
        Play.Frames(1);
        Play.Tap("Upgrade");
        Play.Wait(0.2);
        var (message, parameters) = hub.Heard[^1];
        Assert.Equal((Message.SetPage, Page.Shop, 1), (message, parameters.Get<Page>(0), parameters.Int()));
    }

    static string News => Play.Find("Toast").Find("Label")!.Get<Label>()!.Text;

    static SceneObject Find(string path) => Windows.Find("Harbour/Top/Column/" + path);
    static string TextOf(string path) => Find(path).Get<Label>()!.Text;

    static IEnumerable<string> Resources() => Scene.FindComponents<ItemResource>()
        .OrderByDescending(item => item.Transform.Position.Y)
        .Select(item => item.Object.Name.Replace("ItemResource [resources.", "").TrimEnd(']'));

    static IEnumerable<string> Flying() => Play.Find("Gains").Transform.Children.Select(icon => icon.Object.Name);

    void GoTo(long step) => game.Tutorial.Deserealize(new(game.Tutorial.Serialize()) { ["step"] = step });
}
