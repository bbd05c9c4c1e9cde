using ZuTools;
using static ZuTools.UIAnimationEvent;

namespace Vrex.UI;

/// <summary>Buttons at the right edge, each with a badge for news. The tutorial makes them appear one by one.</summary>
public class WindowTopRight : WindowFarm
{
    /// <summary>Tutorial step after which the shop button appears.</summary>
    const TutorialStep ShopStep = TutorialStep.SaveForShop;

    /// <summary>Tutorial step after which the button for the collection appears.</summary>
    const TutorialStep CropsStep = TutorialStep.Rain;

    /// <summary>Tutorial step after which the buttons for gifts and quests appear.</summary>
    const TutorialStep GiftsStep = TutorialStep.Sun;

    /// <summary>Seconds before a badge appears, and before the shop button does.</summary>
    const float NewsAfter = 0.5f, ShopAfter = 1.8f;

    /// <summary>Horizontal position of the settings button while it is visible, and after it has slid out.</summary>
    const float SettingsIn = -20, SettingsOut = 220;

    /// <summary>Vertical position of the settings button: in the corner, and above the button for the gift chain, which later takes the corner.</summary>
    const float SettingsAlone = 20, SettingsAboveChain = 250;

    public Button btnCrops = null!, btnShop = null!, btnDaily = null!, btnQuests = null!, btnChain = null!, btnSettings = null!;

    /// <summary>Animations of the button for the collection: Enable and Disable slide it in and out.</summary>
    public ZuView btnCropsView = null!;

    /// <summary>Animations of the button for the shop: Enable and Disable slide it in and out.</summary>
    public ZuView btnShopView = null!;

    /// <summary>Animations of the button for the daily gifts: Enable and Disable slide it in and out.</summary>
    public ZuView btnDailyView = null!;

    /// <summary>Animations of the button for the quests: Enable and Disable slide it in and out.</summary>
    public ZuView btnQuestsView = null!;

    /// <summary>Animations of the button for the gift chain: Enable and Disable slide it in and out. Custom1 attracts attention.</summary>
    public ZuView btnChainView = null!;

    /// <summary>Animations of the button for the settings: Enable and Disable slide it in and out.</summary>
    public ZuView btnSettingsView = null!;

    /// <summary>Badge for news on the button for the shop.</summary>
    public ZuView btnShopNotification = null!;

    /// <summary>Badge for news on the button for the daily gifts.</summary>
    public ZuView btnDailyNotification = null!;

    /// <summary>Badge for news on the button for the gift chain.</summary>
    public ZuView btnChainNotification = null!;

    /// <summary>Badge for news on the button for the quests.</summary>
    public ZuView btnQuestsNotification = null!;

    /// <summary>Badge with the number of loot boxes. Its label is a child.</summary>
    public Image cropsNotification = null!;

    /// <summary>Id of the sound played when a badge appears.</summary>
    public int soundNotification = -1;

    /// <summary>Badges that are visible or about to appear.</summary>
    readonly HashSet<ZuView> raised = [];

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        switch (message)
        {
            case Message.DailyNotification: Raise(btnDailyNotification, NewsAfter); break;
            case Message.ShopNotification: Raise(btnShopNotification, NewsAfter); break;
            case Message.ChainRewardReady: Raise(btnChainNotification, NewsAfter); break;
            case Message.QuestsNotification:
            case Message.QuestStateChanged when parameters.Get<DataQuest>(0) is { State: QuestState.Completed }:
                Raise(btnQuestsNotification, 0);
                break;
            case Message.BoxReceived or Message.SlotOpened: ShowBoxes(); break;
            case Message.RemakeChain:
                btnChainView.PlayAnimation(Custom1);
                HideNotification(btnChainNotification);
                break;
            case Message.ChainAdsStep when parameters.Int() == DataFarm.ChainLength: btnChainView.StopCyclicAnimations(); break;
            case Message.GardenModeChanged: Slide(parameters.Get<GardenMode>(0) == GardenMode.Income ? Enable : Disable); break;
            case Message.TutorialStepComplete when (TutorialStep)parameters.Get<long>(0) == ShopStep: After(ShopAfter, () => btnShop.Object.Active = true); break;
            case Message.TutorialStepComplete when (TutorialStep)parameters.Get<long>(0) is CropsStep or GiftsStep: Reveal((TutorialStep)parameters.Get<long>(0)); break;
        }
    }

    /// <summary>Shows a badge. The sound is only played if the badge's button is visible.</summary>
    public void PopNotification(ZuView badge)
    {
        badge.PlayAnimation(Enable);
        if (badge.Transform.Parent!.Object.Active) Sounds?.Play(soundNotification);
    }

    public void HideNotification(ZuView badge)
    {
        raised.Remove(badge);
        badge.KillAnimations();
        badge.PlayAnimation(Disable);
    }

    protected override void Initialize()
    {
        base.Initialize();
        Reveal(Farm.TutorialStep - 1);
        ShowBoxes();
        Farm.LootBoxes.OnChangedCollection += ShowBoxes;
        if (Farm.ChainAdsRewardReady && raised.Add(btnChainNotification)) btnChainNotification.PlayAnimation(Enable);
        else if (Farm.Chain.Counter < DataFarm.ChainLength) btnChainView.PlayAnimation(Custom1);
        if (Enumerable.Range(0, DataQuestsFarm.SlotsCount).Any(slot => Farm.Quests.QuestInSlot(slot) is { State: QuestState.Completed }))
            Raise(btnQuestsNotification, NewsAfter);
        OpenOnClick(btnShop, Page.Shop, btnShopNotification);
        OpenOnClick(btnDaily, Page.DailyBonus, btnDailyNotification);
        OpenOnClick(btnQuests, Page.Quests, btnQuestsNotification);
        OpenOnClick(btnChain, Page.Chain);
        OpenOnClick(btnCrops, Page.Crops);
        OpenOnClick(btnSettings, Page.Settings);
    }

    /// <summary>Lets a button open a page.</summary>
    /// <param name="badge">Badge to hide once the page is open, or null.</param>
    void OpenOnClick(Button button, Page page, ZuView? badge = null) => button.Clicked.Add(() =>
    {
        SendToUI(Message.RequestPage, page);
        if (badge != null) HideNotification(badge);
    });

    void Reveal(TutorialStep completedStep)
    {
        btnShop.Object.Active = completedStep >= ShopStep;
        btnCrops.Object.Active = completedStep >= CropsStep;
        btnDaily.Object.Active = btnQuests.Object.Active = btnChain.Object.Active = completedStep >= GiftsStep;
        var y = completedStep >= GiftsStep ? SettingsAboveChain : SettingsAlone;
        btnSettings.Transform.Offset = new(SettingsIn, y);
        btnSettingsView.GetSet(Enable)!.SetValueForFirst(ZuAnimation.Type.Move, new(SettingsIn, y, 0, 0));
        btnSettingsView.GetSet(Disable)!.SetValueForFirst(ZuAnimation.Type.Move, new(SettingsOut, y, 0, 0));
    }

    void Slide(UIAnimationEvent way)
    {
        foreach (var view in new[] { btnQuestsView, btnCropsView, btnDailyView, btnShopView, btnSettingsView, btnChainView }) view.PlayAnimation(way);
    }

    void ShowBoxes()
    {
        // Boxes can't be opened until all plots have been planted.
        cropsNotification.Object.Active = Farm.AllSlotsOpened && Farm.LootBoxes.Owned > 0;
        cropsNotification.Object.GetBelow<Label>(evenInactive: true)!.SetText(() => Farm.LootBoxes.Owned.ToFormatNumberSimple());
    }

    void Raise(ZuView badge, float delay)
    {
        if (!raised.Add(badge)) return;
        if (delay > 0) After(delay, PopUnlessSeen);
        else PopNotification(badge);

        void PopUnlessSeen()
        {
            if (raised.Contains(badge)) PopNotification(badge);
        }
    }
}
