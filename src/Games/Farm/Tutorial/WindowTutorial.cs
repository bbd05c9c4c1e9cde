namespace Vrex.UI;

/// <summary>
/// Tutorial of the farm, up to the first market. It shows what to do in the current step and continues when that is done. Later it only
/// shows a hint during harvests.
/// </summary>
public class WindowTutorial : WindowFarm
{
    /// <summary>Seconds before the player's progress is first checked.</summary>
    const float FirstCheck = 2;

    /// <summary>Seconds between two checks of the player's progress.</summary>
    const float BetweenChecks = 0.2f;

    /// <summary>Seconds between the end of a step and the hint of the next one.</summary>
    const float BetweenHints = 1.4f;

    /// <summary>Number of seeds that the market must bring before the player is sent there. After a night, most gold still waits on the plots.</summary>
    const int WorthwhileSeeds = 10;

    /// <summary>Panel with picture and text. It appears with each hint.</summary>
    public Transform panel = null!;
    public Image image = null!;
    public Label text = null!;

    /// <summary>Second label with the same text, for a panel whose size depends on a label. Null for other panels.</summary>
    public Label? textSize;

    /// <summary>Picture shown while a step is open.</summary>
    public Picture? asking;

    /// <summary>Picture shown for a moment after a step is done.</summary>
    public Picture? praising;

    /// <summary>Id of the sound played when a step is done.</summary>
    public int soundDone = -1;

    Page currentPage = Page.Base;

    /// <summary>Pause before the next hint.</summary>
    Routine? launch;

    /// <summary>Whether the hint of the current step is shown.</summary>
    bool active;

    /// <summary>Whether the cart is full and the player has not returned to the garden since.</summary>
    bool harvested;

    /// <summary>The step whose text the hint shows.</summary>
    ReferenceTutorialStep? shown;

    /// <summary>Whether the player lacked gold for the current step at the latest check.</summary>
    bool lackedGold;

    DataTutorial Tutorial => Farm.Tutorial;
    TutorialStep Step => Farm.TutorialStep;
    long Count => Tutorial.CurrentStep!.count;

    /// <summary>Page that the player must open in the current step, or null.</summary>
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
        TutorialStep.Collect or TutorialStep.SaveForShop => Farm.Gold.Value >= Count,
        TutorialStep.Sow => Farm.Slots.Plots[0].SeedsCount >= Count,
        TutorialStep.SaveForPlot => Farm.OpenedSlots >= 2 || Farm.Gold.Value >= Count,
        TutorialStep.SaveForThird => Farm.OpenedSlots >= 3 || Farm.Gold.Value >= Count,
        TutorialStep.SaveForFourth => Farm.OpenedSlots >= 4 || Farm.Gold.Value >= Count,
        TutorialStep.Automate => Farm.Slots.Plots[0].Automation,
        _ => currentPage == Goal,
    };

    /// <summary>The earlier step that asks for the gold which the current step spends. Null if the current step spends none.</summary>
    ReferenceTutorialStep? SavingStep => Step switch
    {
        // Only a second plot can have cost the gold for the seedlings.
        TutorialStep.OpenPlanting or TutorialStep.Sow when Farm.OpenedSlots > 1 && !Farm.CanAddCrops(Payer!) => Record(TutorialStep.Collect),
        TutorialStep.SecondPlot => Record(TutorialStep.SaveForPlot),
        TutorialStep.OpenShop or TutorialStep.Automate => Record(TutorialStep.SaveForShop),
        _ => null,
    };

    /// <summary>Whether the player has less gold than <see cref="SavingStep"/> asks for.</summary>
    bool LacksGold => Farm.Gold.Value < SavingStep?.count;

    bool IsMarketWorthwhile => Farm.Reference.timeMarketOpens.Left <= 0 && Farm.CalculateSeeds() >= WorthwhileSeeds;

    /// <summary>Whether a hint makes sense on the current page and in the current weather.</summary>
    bool HasItsPlace => (Step, currentPage) switch
    {
        (_, Page.Harvest) => !harvested,
        // The bar at the top can open the shop before the tutorial does.
        (_, Page.Shop) => Step == TutorialStep.Automate,
        // While the sun shines, no further plot can be planted, and the sun can't be called again.
        (TutorialStep.SecondPlot or TutorialStep.Sun or TutorialStep.SixPlots, _) => !Farm.IsBonusSunActive,
        (TutorialStep.Market or TutorialStep.Harvest, _) => IsMarketWorthwhile,
        (TutorialStep.Over, _) => false,
        _ => true,
    };

    /// <summary>Whether more seedlings help in the current step. Once there is enough gold for the next plot, it can only be planted in the garden.</summary>
    bool HelpsToSow => Step switch
    {
        TutorialStep.OpenPlanting or TutorialStep.Sow => !LacksGold,
        TutorialStep.SaveForFourth or TutorialStep.SixPlots => Farm.CanAddCrops(Payer!) && !Farm.Slots.Plots.Exists(plot => plot.State == SlotState.Enabled),
        _ => false,
    };

    /// <summary>The current step or, if the player can't do it now, an earlier one that leads to it. Null after the last step.</summary>
    ReferenceTutorialStep? StepToShow => (Step, currentPage) switch
    {
        (TutorialStep.Over, _) => null,
        (_, Page.Harvest) => Record(TutorialStep.Harvest),
        // In planting mode, each tap spends gold.
        (_, Page.Plant) => HelpsToSow ? Tutorial.CurrentStep : Record(TutorialStep.Back),
        // A new season has begun before the end of the tutorial.
        _ when !Farm.FirstSeason && Farm.OpenedSlots == 0 => Record(TutorialStep.Plant),
        // Gold on the plots is only a tap away from a new plot, but not from the shop.
        (TutorialStep.SecondPlot, _) when Farm.Gold.Value + Farm.CurrentTotalReadyIncome >= SavingStep!.count => Tutorial.CurrentStep,
        _ when LacksGold => SavingStep,
        (TutorialStep.Sow or TutorialStep.Harvest, _) or (TutorialStep.Automate, not Page.Shop) => Tutorial.PreviousStep,
        _ => Tutorial.CurrentStep,
    };

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        switch (message)
        {
            case Message.SetPage: FollowPage(parameters.Get<Page>(0)); break;
            case Message.AllSlotsHarvested: EndHarvest(); break;
            // If the game was closed during the harvest, it continues with the end of the season, so this step is skipped.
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

    /// <summary>Ends the current step. The hint stays visible for a moment, with a picture of praise.</summary>
    public void CompleteStep()
    {
        Withdraw();
        image.Picture = praising;
        Sounds?.Play(soundDone);
        Tutorial.IncrementStep();
        Profile?.SaveSoon();
        launch = After(BetweenHints, Launch);
    }

    /// <summary>Hides the hint and shows a new one after a moment.</summary>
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

    /// <summary>Does nothing. The hint lies above the windows and must not react to Escape.</summary>
    protected override void OnFrame() { }

    void Check()
    {
        if (active) CheckActive();
        else if (launch == null && HasItsPlace) ShowStep();
    }

    void CheckActive()
    {
        if (IsDone) CompleteStep();
        else if (StepToShow != shown || LacksGold && !lackedGold) BackStep();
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
        else if (active) Hide();
    }

    void EndHarvest()
    {
        harvested = true;
        if (Step == TutorialStep.Harvest) CompleteStep();
        else Hide();
    }

    ReferenceTutorialStep Record(TutorialStep step) => Tutorial.Reference!.steps.items[(int)step];

    void Hide()
    {
        Withdraw();
        panel.Object.Active = false;
    }

    void SetText()
    {
        shown = StepToShow;
        var key = shown?.Id ?? "tutorial.harvestAgain";
        var count = (double)(shown?.count ?? 0);
        text.SetText(Words);
        textSize?.SetText(Words);

        string Words() => count > 0 ? key.Translate(count.ToFormatNumberFarm(3)) : key.Translate();
    }
}
