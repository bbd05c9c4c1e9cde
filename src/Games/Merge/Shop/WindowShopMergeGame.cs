namespace Vrex;

/// <summary>
/// The main shop of the harbour, with ships on one tab and lasting upgrades on the other. The cards handle the purchases. The window only
/// helps if the player lacks a berth or money.
/// </summary>
public class WindowShopMergeGame : Window
{
    /// <summary>Window parameter that opens the shop on the upgrades tab.</summary>
    internal const int OthersTab = 1;

    /// <summary>Last tutorial step in which the upgrades tab is closed.</summary>
    internal const TutorialStep LastStepWithoutOthers = TutorialStep.ShopAgain;

    /// <summary>Seconds after the start of the game in which closing the shop never shows an ad.</summary>
    const double QuietTime = 30;

    public ScrollView unitsScroller = null!, bonusesScroller = null!;

    /// <summary>How the list of ships saves work while cards are out of sight.</summary>
    public OptimazingType optimisation;

    /// <summary>Rectangle in which the ships' cards are visible.</summary>
    public Transform scrollSeparator = null!;

    /// <summary>Adapts the list to the ships' cards once and is then switched off. So the cards keep their places even while some are inactive.</summary>
    public SizeFitter unitsSizeFitter = null!;
    public Column unitsGroup = null!;

    public Button btnTabUnits = null!, btnTabOthers = null!;

    /// <summary>Look of the ships tab's button while the tab is open.</summary>
    public SceneObject imgTabUnits = null!;

    /// <summary>Look of the upgrades tab's button while the tab is open.</summary>
    public SceneObject imgTabOthers = null!;

    /// <summary>Look of the ships tab's button while the tab is closed.</summary>
    public SceneObject imgTabUnitsDisabled = null!;

    /// <summary>Look of the upgrades tab's button while the tab is closed.</summary>
    public SceneObject imgTabOthersDisabled = null!;

    /// <summary>Contents of the two tabs.</summary>
    public SceneObject unitPlacer = null!, othersPlacer = null!;

    /// <summary>Parents of the cards.</summary>
    public Transform unitElementsPlacer = null!, othersElementsPlacer = null!;

    /// <summary>Seconds for which the message about missing berths is shown.</summary>
    public int timeToShowNoSlotCaption = 2;

    /// <summary>Ad shown after the shop was closed a certain number of times. The player "pays" by watching it.</summary>
    public ReferencePriceAds priceShopCloseAds = new();

    /// <summary>Id of the counter of shop closings.</summary>
    public string dataResourceCloseCounterId = "resources.shopCloseCount";

    /// <summary>Id of the saved setting for how often closing the shop shows an ad: 3 means at every third closing, 0 means never.</summary>
    public string closesForAdId = "longs.ads.onclosesshop";

    /// <summary>Id of the number that stores the day of the year on which the removal of ads was last offered.</summary>
    public string getFreeADSDateTimeId = "longs.removeadsDate";

    readonly List<ItemShopUnitMergeGames> unitsItems = [];
    readonly Dictionary<ReferenceBonusGrade, ItemShopOthersMergeGames> bonusItems = [];
    DataPermanentBonuses? dataPermanentBonuses;
    Vector2 seenSize;
    Page cameFrom;

    /// <summary>
    /// Grades of all upgrades in the order of their cards: first those for sale, then locked ones, then owned ones, each from the lowest
    /// grade up.
    /// </summary>
    IEnumerable<(ReferenceBonusGrade Grade, DataPermanentBonus Bonus)> Grades =>
        from bonus in dataPermanentBonuses?.Items.OfType<DataPermanentBonus>() ?? []
        let record = bonus.Reference
        where record?.place == BonusPlace.Shop
        from grade in record.grades.items
        where grade.level > 0
        orderby grade.level <= bonus.Grade, grade.level > bonus.Grade + 1, grade.level
        select (grade, bonus);

    /// <summary>Called when the player wants to buy a ship and has no free berth.</summary>
    public delegate void ShowNoSlotCaptionDelegate();

    /// <summary>Called when the player has too few gems.</summary>
    public delegate void OpenGemShopWindow();

    /// <summary>Called when the player lacks the currency for an upgrade.</summary>
    public delegate void OpenExchangeWindowFromShop();

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message == Message.SetPage) cameFrom = parameters.Get<Page>(0);
        if (message == Message.TutorialStepComplete) OnStepComplete((TutorialStep)parameters.Get<long>(0));
    }

    /// <summary>Tells the player that all berths are taken.</summary>
    public void ShowNoSlotCaption()
    {
        var berths = GetDatas<DataSlots>(ReferenceType.Slots)?.Items.Count;
        Event(Message.ShowSimplePanel, timeToShowNoSlotCaption, $"{berths}/{berths}");
    }

    /// <summary>Opens the shop for gems. Closing it leads back to this window.</summary>
    public void OpenGemShop() => Event(Message.SetPage, Page.GemShop, Page.Shop);

    /// <summary>Opens the exchange of gold for pearls. Closing it leads back to the shop.</summary>
    public void OpenExchangeWindow() => Event(Message.SetPage, Page.CurrencyExchange, Page.Shop);

    /// <summary>Switches off cards that are out of sight. Called when the list scrolls or changes its size.</summary>
    public void UpdateUnitItemsView()
    {
        seenSize = scrollSeparator.Size;
        if (optimisation != OptimazingType.TypeA) return;
        foreach (var card in unitsItems) card.SetVisibleInRect(scrollSeparator);
    }

    protected override void Init()
    {
        pressEffect.Wire(btnTabUnits, () => OpenTab(others: false));
        pressEffect.Wire(btnTabOthers, () => OpenTab(others: true));
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        PanelPlayer.Instance?.SetForShops();
        var step = DataTutorial?.At ?? (TutorialStep)int.MaxValue;
        btnTabOthers.Interactable = step > LastStepWithoutOthers;
        HoldLists(step);
        if (unitsItems.Count == 0) DrawUnits();
        var comesBack = parameters.Get<bool>(0) || cameFrom is Page.UnitFreeUpgrade or Page.UnitFreeUpgradeWow;
        if (!comesBack) ScrollTo(DataTutorial is { IsCompleted: false } ? 1 : new ReferenceSettingsLevelHelper().CurrentSettings?.FastBuyLevel ?? 1);
        UpdateUnitItemsView();
        dataPermanentBonuses = GetDatas<DataPermanentBonuses>(ReferenceType.PermatentBonuses);
        dataPermanentBonuses?.OnChangedCollection += ResortBonuses;
        // A player who returns from another shop sees the same tab as before.
        if (!parameters.Get<bool>(0)) OpenTab(others: parameters.Get<int>(0) == OthersTab);
    }

    protected override void AfterHide(object?[] parameters)
    {
        base.AfterHide(parameters);
        dataPermanentBonuses?.OnChangedCollection -= ResortBonuses;
        Event(Message.ShowSimplePanel, true);
        // Moving on to another shop doesn't count as closing this one.
        if (parameters.Get<Page>(0) is Page.Base or Page.Main) ShowADS();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (seenSize != scrollSeparator.Size) UpdateUnitItemsView();
    }

    void DrawUnits()
    {
        foreach (var unit in GetDatas<DataUnitsMerge>(ReferenceType.Units)?.Items.OfType<DataUnitMerge>().Where(unit => unit.Reference is { Draw: true }) ?? [])
            if (UIItemType.ItemShopUnit.Create<ItemShopUnitMergeGames>(unitElementsPlacer, unit,
                (ShowNoSlotCaptionDelegate)ShowNoSlotCaption, (OpenGemShopWindow)OpenGemShop) is { } card) unitsItems.Add(card);
        Layout.Update(unitsScroller.Transform);
        unitsSizeFitter.Enabled = unitsGroup.Enabled = false;
    }

    /// <summary>Scrolls to the ship of a level. The better ships that the player can buy are below it.</summary>
    void ScrollTo(long level)
    {
        if (unitsItems.ElementAtOrDefault((int)level - 1) is not { } card) return;
        var above = unitsItems[0].Transform.LocalPosition.Y - card.Transform.LocalPosition.Y;
        unitsScroller.NormalizedPosition = new(0, 1 - above / Math.Max(unitElementsPlacer.Size.Y - unitsScroller.Transform.Size.Y, 1));
    }

    void DrawBonuses()
    {
        foreach (var (grade, bonus) in Grades.ToArray())
        {
            if (bonusItems.ContainsKey(grade)) continue;
            if (UIItemType.ItemShopOthers.Create<ItemShopOthersMergeGames>(othersElementsPlacer, grade, bonus,
                (OpenExchangeWindowFromShop)OpenExchangeWindow) is { } card) bonusItems[grade] = card;
        }
        ResortBonuses();
    }

    void ResortBonuses()
    {
        var place = 0;
        foreach (var (grade, _) in Grades)
            if (bonusItems.TryGetValue(grade, out var card)) card.Transform.SiblingIndex = place++;
    }

    void OpenTab(bool others)
    {
        imgTabUnits.Active = imgTabOthersDisabled.Active = unitPlacer.Active = !others;
        imgTabOthers.Active = imgTabUnitsDisabled.Active = othersPlacer.Active = others;
        if (!others) return;
        DrawBonuses();
        SendToUI(Message.OthersClick);
    }

    /// <summary>
    /// Opens the upgrades tab when the tutorial gets there. The step may belong to a side tutorial, which counts from 0 again, so it never
    /// closes the tab.
    /// </summary>
    void OnStepComplete(TutorialStep step)
    {
        if (step > LastStepWithoutOthers) btnTabOthers.Interactable = true;
        HoldLists(step + 1);
    }

    /// <summary>Stops scrolling in tutorial steps that point at the first card, so that the card stays in place.</summary>
    void HoldLists(TutorialStep step)
    {
        var held = step is TutorialStep.ShopBuy or TutorialStep.Others or TutorialStep.Grade;
        foreach (var list in new[] { unitsScroller, bonusesScroller })
        {
            list.Vertical = !held;
            if (held) list.NormalizedPosition = Vector2.One;
        }
    }

    /// <summary>Counts a closing of the shop and shows an ad when one is due. Never during the tutorial, which itself leads in and out of the shop.</summary>
    void ShowADS()
    {
        if (Clock.Time <= QuietTime || DataTutorial is { IsCompleted: false }) return;
        if (GetData<DataResource>(ReferenceType.Resources, dataResourceCloseCounterId) is not { } closes) return;
        closes.Increment(1);
        var isDue = closes.Value % GetData<DataLong>(ReferenceType.Longs, closesForAdId)?.Value == 0;
        if (isDue && GetDatas<DataPurchases>(ReferenceType.Purchases) is not { HasRemovedAds: true })
            InterstitialAds.Show(priceShopCloseAds, _ => InterstitialAds.OfferAdRemoval(GetData<DataLong>(ReferenceType.Longs, getFreeADSDateTimeId)));
    }
}

/// <summary>How a long list saves work. <see cref="TypeA"/> switches off cards that are out of sight. The others keep all cards active.</summary>
public enum OptimazingType { None = 0, TypeA = 1, TypeB = 2 }
