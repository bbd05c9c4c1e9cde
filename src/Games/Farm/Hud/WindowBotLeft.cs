using ZuTools;
using static ZuTools.UIAnimationEvent;

namespace Vrex.UI;

/// <summary>Buttons in the lower left corner: the market, the switch between collecting and planting, and the number of seedlings per tap.</summary>
public class WindowBotLeft : WindowFarm
{
    /// <summary>Tutorial step after which the mode button appears.</summary>
    const TutorialStep ModeStep = TutorialStep.Collect;

    /// <summary>Tutorial step after which the mode button can attract attention.</summary>
    const TutorialStep CallingStep = TutorialStep.SecondPlot;

    /// <summary>Tutorial step after which the market button appears.</summary>
    const TutorialStep MarketStep = TutorialStep.Rain;

    /// <summary>Seconds from the end of a tutorial step until its new button appears.</summary>
    const float ButtonAfter = 1.8f;

    public Button btnMarket = null!;

    /// <summary>Button that switches between collecting and planting.</summary>
    public Button modeButton = null!;

    /// <summary>Button that sets how many seedlings a tap buys.</summary>
    public Button pcmModeButton = null!;

    /// <summary>Animations of the market button: Enable and Disable slide it in and out.</summary>
    public ZuView btnMarketView = null!;

    /// <summary>Animations of the farmer, who is only seen while planting: Enable and Disable slide him in and out.</summary>
    public ZuView farmer = null!;

    /// <summary>Animations of the mode button: Open attracts attention.</summary>
    public ZuView modeButtonView = null!;

    /// <summary>Animations of the button for the number of seedlings: Enable and Disable slide it in and out.</summary>
    public ZuView pcmModeButtonView = null!;

    /// <summary>Background of the mode button.</summary>
    public Image modeBgr = null!;

    /// <summary>Question mark on the market button, shown while there are too few planted plots.</summary>
    public Image marketQuestion = null!;
    public Label modeButtonText = null!, pcmModeButtonText = null!;

    GardenMode mode = GardenMode.Income;
    PlantCountMode pcmMode;

    bool IsPlanting => mode == GardenMode.AddPlants;

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        switch (message)
        {
            case Message.SetPage: SetMode(parameters.Get<Page>(0) == Page.Plant ? GardenMode.AddPlants : GardenMode.Income); break;
            case Message.SlotOpened: ShowMarket(); break;
            case Message.TutorialStepComplete when parameters.Get<long>(0) == (long)ModeStep: Bring(modeButton); break;
            case Message.TutorialStepComplete when parameters.Get<long>(0) == (long)MarketStep: Bring(btnMarket); break;
        }
    }

    /// <summary>Switches between collecting and planting. The second half of a double click doesn't switch back.</summary>
    public void OnChangeMode()
    {
        SendToUI(Message.RequestPage, IsPlanting ? Page.Base : Page.Plant);
        Pointer.IgnoreDoubleClick();
    }

    public void OnMarketClick() => SendToUI(Message.RequestPage, Page.Market, true);

    /// <summary>Switches to the next number of seedlings per tap: 1, 10 or the maximum.</summary>
    public void OnChangePCMMode()
    {
        (pcmMode, pcmModeButtonText.Text) = pcmMode switch
        {
            PlantCountMode.PCM_1 => (PlantCountMode.PCM_10, "10x"),
            PlantCountMode.PCM_10 => (PlantCountMode.PCM_Max, "stuff_max".Translate()),
            _ => (PlantCountMode.PCM_1, "1x"),
        };
        SendToUI(Message.GardenPCMModeChanged, pcmMode);
    }

    /// <summary>Lets the mode button attract attention while the player can buy seedlings.</summary>
    public void CheckButtonAnimation()
    {
        if (IsPlanting || !Farm.CanAddCrops(Payer!)) modeButtonView.StopCyclicAnimations();
        else if (Farm.TutorialStep > CallingStep && !modeButtonView.GetSet(Open)!.IsPlaying) modeButtonView.PlayAnimation(Open);
    }

    protected override void Initialize()
    {
        base.Initialize();
        modeButton.Object.Active = Farm.TutorialStep > ModeStep;
        btnMarket.Object.Active = Farm.TutorialStep > MarketStep;
        ShowMarket();
        ShowMode();
        modeButton.Clicked.Add(OnChangeMode);
        pcmModeButton.Clicked.Add(OnChangePCMMode);
        btnMarket.Clicked.Add(OnMarketClick);
        Repeat(1, CheckButtonAnimation, first: 1);
    }

    /// <summary>Ends planting on Escape. While collecting, Escape does nothing.</summary>
    protected override void OnFrame()
    {
        if (IsPlanting) base.OnFrame();
    }

    void Bring(Button button) => After(ButtonAfter, () => button.Object.Active = true);

    void ShowMarket() => marketQuestion.Object.Active = Farm.OpenedSlots < Farm.Reference.marketOpensAt;

    /// <summary>Sets the mode that belongs to the current page, whatever has changed the page.</summary>
    void SetMode(GardenMode next)
    {
        if (mode == next) return;
        mode = next;
        ShowMode();
        farmer.PlayAnimation(IsPlanting ? Enable : Disable);
        pcmModeButtonView.PlayAnimation(IsPlanting ? Enable : Disable);
        btnMarketView.PlayAnimation(IsPlanting ? Disable : Enable);
        SendToUI(Message.GardenModeChanged, mode);
    }

    void ShowMode()
    {
        modeBgr.Picture = ButtonPictures.Of(IsPlanting ? "green" : "yellow");
        modeButtonText.Text = (IsPlanting ? "garden_done" : "garden_plant").Translate();
    }
}
