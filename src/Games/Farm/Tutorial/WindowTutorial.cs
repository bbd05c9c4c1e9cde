namespace Vrex.UI;

/// <summary>
/// The hint that leads a newcomer to his first market. It says what the present step asks, watches for that to be done, and
/// moves the tutorial on. Afterwards it only speaks at the harvest.
/// </summary>
public class WindowTutorial : WindowFarm
{
    const float FirstCheck = 2, BetweenChecks = 0.2f, BetweenHints = 1.4f;

    /// <summary>Comes with each new hint, and holds the picture and the text.</summary>
    public Transform panel = null!;
    public Image image = null!;
    public Label text = null!;

    /// <summary>Gets the same text, for a panel that takes its size from a label.</summary>
    public Label? textSize;

    /// <summary>While a step is asked for, and for a moment once it is done.</summary>
    public Picture? asking, praising;

    public int soundDone = -1;

    Page currentPage = Page.Base;

    /// <summary>The pause before the next hint.</summary>
    Routine? launch;

    /// <summary>The present step's hint has been given.</summary>
    bool active;

    /// <summary>The cart is full, and the garden has not been seen since.</summary>
    bool harvested;

    bool lackedGold;

    /// <summary>The steps by their numbers in the records.</summary>
    enum TutorialStep { Plant, Collect, OpenPlanting, Sow, Back, SaveForPlot, SecondPlot, SaveForShop, OpenShop, Automate, Rain, SaveForThird, Sun, SaveForFourth, SixPlots, Market, Harvest, Over }

    DataTutorial Tutorial => Farm.Tutorial;
    TutorialStep Step => (TutorialStep)Math.Min(Tutorial.Step, (long)TutorialStep.Over);
    long Count => Tutorial.CurrentStep!.count;

    /// <summary>The page that the step asks for.</summary>
    Page? Goal => Step switch
    {
        TutorialStep.OpenPlanting => Page.Plant,
        TutorialStep.Back => Page.Base,
        TutorialStep.OpenShop => Page.Shop,
        TutorialStep.Rain => Page.BonusCloud,
        TutorialStep.Sun => Page.BonusSun,
        TutorialStep.Market => Page.Market,
        _ => null,
    };

    bool IsDone => Step switch
    {
        TutorialStep.Plant or TutorialStep.SecondPlot or TutorialStep.SixPlots => Farm.OpenedSlots >= Count,
        TutorialStep.Collect or TutorialStep.SaveForShop or TutorialStep.SaveForThird or TutorialStep.SaveForFourth => Farm.Gold.Value >= Count,
        TutorialStep.Sow => Farm.Slots.Plots[0].SeedsCount >= Count,
        TutorialStep.SaveForPlot => Farm.OpenedSlots >= Tutorial.NextStep!.count || Farm.Gold.Value >= Count,
        TutorialStep.Automate => Farm.Slots.Plots[0].Automation,
        _ => currentPage == Goal,
    };

    /// <summary>What the step before saved up for this one has been spent on something else.</summary>
    bool LacksGold => Step is TutorialStep.SecondPlot or TutorialStep.OpenShop && Farm.Gold.Value < Tutorial.PreviousStep!.count;

    /// <summary>Whether the step's hint makes sense on this page.</summary>
    bool HasItsPlace => Step switch
    {
        TutorialStep.SaveForPlot or TutorialStep.Rain => currentPage == Page.Base,
        TutorialStep.Harvest => currentPage is Page.Harvest or Page.Base,
        TutorialStep.Over => currentPage == Page.Harvest && !harvested,
        _ => true,
    };

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        switch (message)
        {
            case Message.SetPage: FollowPage(parameters.Get<Page>(0)); break;
            case Message.AllSlotsHarvested: EndHarvest(); break;
            // A game that was left during the harvest goes on with the season's end.
            case Message.NextSeason when Step == TutorialStep.Harvest: Tutorial.IncrementStep(); break;
        }
    }

    public void ShowStep()
    {
        active = true;
        image.Picture = asking;
        SetText();
        panel.Object.Active = true;
    }

    /// <summary>The hint stays for a moment, with its praise.</summary>
    public void CompleteStep()
    {
        Withdraw();
        image.Picture = praising;
        Sounds?.Play(soundDone);
        Tutorial.IncrementStep();
        Profile?.SaveSoon();
        launch = After(BetweenHints, Launch);
    }

    /// <summary>Takes the hint back, to give it again in a moment.</summary>
    public void BackStep()
    {
        Hide();
        launch = After(BetweenHints, Launch);
    }

    protected override void Initialize()
    {
        base.Initialize();
        panel.Object.Active = false;
        LeaveShopOnceDone();
        Farm.Slots.Plots[0].OnSeedsAdded += () =>
        {
            if (Step == TutorialStep.Sow && IsDone) CompleteStep();
        };
        Repeat(BetweenChecks, Check, FirstCheck);
    }

    /// <summary>It lies over the windows, and leaves Escape to them.</summary>
    protected override void OnFrame() { }

    void Check()
    {
        if (active) CheckActive();
        else if (launch == null && HasItsPlace) ShowStep();
    }

    void CheckActive()
    {
        if (IsDone) CompleteStep();
        else if (LacksGold && !lackedGold) BackStep();
        lackedGold = LacksGold;
    }

    void Launch()
    {
        launch = null;
        panel.Object.Active = false;
        LeaveShopOnceDone();
        if (HasItsPlace) ShowStep();
    }

    void Withdraw()
    {
        launch?.Stop();
        active = false;
        launch = null;
    }

    void LeaveShopOnceDone()
    {
        if (Step > TutorialStep.Automate && pages.Remove(Page.Shop) && currentPage == Page.Shop) Show(false);
    }

    void FollowPage(Page page)
    {
        currentPage = page;
        harvested &= page != Page.Base;
        if (page == Goal) CompleteStep();
        else if (active && Step is TutorialStep.Sow or >= TutorialStep.Harvest) Hide();
    }

    void EndHarvest()
    {
        harvested = true;
        if (Step == TutorialStep.Harvest) CompleteStep();
        else if (Step == TutorialStep.Over) Hide();
    }

    void Hide()
    {
        Withdraw();
        panel.Object.Active = false;
    }

    /// <summary>Whoever has put the can away too soon, or left the market without selling, is sent back first.</summary>
    void SetText()
    {
        var hasLeft = (Step, currentPage) is (TutorialStep.Sow, not Page.Plant) or (TutorialStep.Harvest, not Page.Harvest);
        var step = hasLeft ? Tutorial.PreviousStep : Tutorial.CurrentStep;
        var key = step?.Id ?? "tutorial.harvestAgain";
        var count = (double)(step?.count ?? 0);
        text.SetText(Words);
        textSize?.SetText(Words);

        string Words() => count > 0 ? string.Format(key.Translate(), count.ToFormatNumberFarm(3)) : key.Translate();
    }
}
