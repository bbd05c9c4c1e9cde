namespace Vrex;

/// <summary>
/// The shop of the harbour: ships on one tab, lasting upgrades on the other. Its cards buy by themselves; the window helps
/// them where the player lacks a berth or money.
/// </summary>
public class WindowShopMergeGame : Window
{
    /// <summary>Named among the parameters, it opens the shop on its upgrades.</summary>
    internal const int OthersTab = 1;

    /// <summary>Until the tutorial has passed this step there are only ships.</summary>
    internal const long LastStepWithoutOthers = 32;

    /// <summary>In this step of the tutorial the player buys the first ship of the list.</summary>
    const long StepOfFirstShip = 17;

    /// <summary>So early in the game nobody is shown an ad for leaving the shop, in seconds.</summary>
    const double QuietTime = 30;

    public ScrollView unitsScroller = null!, bonusesScroller = null!;
    public OptimazingType optimisation;

    /// <summary>In which the ships' cards are seen.</summary>
    public Transform scrollSeparator = null!;

    /// <summary>Lay the ships' cards out once; from then on these stay where they are, even while some are switched off.</summary>
    public SizeFitter unitsSizeFitter = null!;
    public Column unitsGroup = null!;

    public Button btnTabUnits = null!, btnTabOthers = null!;

    /// <summary>Show which tab is open.</summary>
    public SceneObject imgTabUnits = null!, imgTabOthers = null!, imgTabUnitsDisabled = null!, imgTabOthersDisabled = null!;
    public SceneObject unitPlacer = null!, othersPlacer = null!;

    /// <summary>Where the cards are made.</summary>
    public Transform unitElementsPlacer = null!, othersElementsPlacer = null!;
    public int timeToShowNoSlotCaption = 2;

    /// <summary>The ad for which the player pays with time, every so many times that the shop is closed.</summary>
    public ReferencePriceAds priceShopCloseAds = new();
    public string dataResourceCloseCounterId = "resources.shopCloseCount";

    /// <summary>Says how many times those are. At 0 there is never an ad.</summary>
    public string closesForAdId = "longs.ads.onclosesshop";

    /// <summary>Keeps the day of the year on which a game without ads was last offered.</summary>
    public string getFreeADSDateTimeId = "longs.removeadsDate";

    readonly List<ItemShopUnitMergeGames> unitsItems = [];
    readonly Dictionary<ReferenceBonusGrade, ItemShopOthersMergeGames> bonusItems = [];
    DataPermanentBonuses? dataPermanentBonuses;
    Vector2 seenSize;
    Page cameFrom;

    /// <summary>What the player can buy next comes first, then what is still locked, then what is owned; each from the lowest grade up.</summary>
    IEnumerable<(ReferenceBonusGrade Grade, DataPermanentBonus Bonus)> Grades =>
        from bonus in dataPermanentBonuses?.Items.OfType<DataPermanentBonus>() ?? []
        let record = bonus.Reference
        where record?.place == BonusPlace.Shop
        from grade in record.grades.items
        where grade.level > 0
        orderby grade.level <= bonus.Grade, grade.level > bonus.Grade + 1, grade.level
        select (grade, bonus);

    public delegate void ShowNoSlotCaptionDelegate();
    public delegate void OpenGemShopWindow();
    public delegate void OpenExchangeWindowFromShop();

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message == Message.SetPage) cameFrom = parameters.Get<Page>(0);
        if (message == Message.TutorialStepComplete) OnStepComplete(parameters.Get<long>(0));
    }

    /// <summary>Says how many berths there are, all of them taken.</summary>
    public void ShowNoSlotCaption()
    {
        var berths = GetDatas<DataSlots>(ReferenceType.Slots)?.Items.Count;
        Event(Message.ShowSimplePanel, timeToShowNoSlotCaption, $"{berths}/{berths}");
    }

    public void OpenGemShop() => Event(Message.SetPage, Page.GemShop, Page.Shop);
    public void OpenExchangeWindow() => Event(Message.SetPage, Page.CurrencyExchange, Page.Shop);

    /// <summary>Called as the list moves or gets another size: cards that are out of sight rest.</summary>
    public void UpdateUnitItemsView()
    {
        seenSize = scrollSeparator.Size;
        if (unitsGroup.Enabled || optimisation != OptimazingType.TypeA) return;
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
        var step = DataTutorial?.Step ?? long.MaxValue;
        btnTabOthers.Interactable = step > LastStepWithoutOthers;
        HoldLists(step);
        if (unitsItems.Count == 0) DrawUnits();
        StartRoutine(LayOutUnits(comesBack: parameters.Get<bool>(0) || cameFrom is Page.UnitFreeUpgrade or Page.UnitFreeUpgradeWow));
        dataPermanentBonuses = GetDatas<DataPermanentBonuses>(ReferenceType.PermatentBonuses);
        dataPermanentBonuses?.OnChangedCollection += ResortBonuses;
        // Who comes back from another shop goes on where they were.
        if (!parameters.Get<bool>(0)) OpenTab(others: parameters.Get<int>(0) == OthersTab);
    }

    protected override void AfterHide(object?[] parameters)
    {
        base.AfterHide(parameters);
        dataPermanentBonuses?.OnChangedCollection -= ResortBonuses;
        Event(Message.ShowSimplePanel, true);
        // Who goes on to another shop has not closed this one.
        if (parameters.Get<Page>(0) is Page.Base or Page.Main) ShowADS();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (seenSize != scrollSeparator.Size) UpdateUnitItemsView();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        dataPermanentBonuses?.OnChangedCollection -= ResortBonuses;
    }

    void DrawUnits()
    {
        foreach (var unit in GetDatas<DataUnitsMerge>(ReferenceType.Units)?.Items.OfType<DataUnitMerge>().Where(unit => unit.Reference is { Draw: true }) ?? [])
            if (UIItemType.ItemShopUnit.Create<ItemShopUnitMergeGames>(unitElementsPlacer, unit,
                (ShowNoSlotCaptionDelegate)ShowNoSlotCaption, (OpenGemShopWindow)OpenGemShop) is { } card) unitsItems.Add(card);
    }

    IEnumerator<Wait> LayOutUnits(bool comesBack)
    {
        if (unitsGroup.Enabled)
        {
            // Hidden cards have no place yet.
            yield return Wait.Until(() => unitPlacer.Active);
            yield return Wait.NextFrame;
            unitsSizeFitter.Enabled = unitsGroup.Enabled = false;
        }
        if (!comesBack) ScrollTo(DataTutorial is { IsCompleted: false } ? 1 : new ReferenceSettingsLevelHelper().CurrentSettings?.FastBuyLevel ?? 1);
        UpdateUnitItemsView();
    }

    /// <summary>Brings that ship to the top of the list. Those below it are the better ones that the player can buy.</summary>
    void ScrollTo(long level)
    {
        if (unitsItems.ElementAtOrDefault((int)level - 1) is not { } card) return;
        var above = unitsItems[0].Transform.LocalPosition.Y - card.Transform.LocalPosition.Y;
        unitsScroller.NormalizedPosition = new(0, 1 - above / Math.Max(unitElementsPlacer.Size.Y - unitsScroller.Transform.Size.Y, 1));
    }

    IEnumerator<Wait> DrawBonuses()
    {
        foreach (var (grade, bonus) in Grades.ToArray())
        {
            if (bonusItems.ContainsKey(grade)) continue;
            if (UIItemType.ItemShopOthers.Create<ItemShopOthersMergeGames>(othersElementsPlacer, grade, bonus,
                (OpenExchangeWindowFromShop)OpenExchangeWindow) is { } card) bonusItems[grade] = card;
            yield return Wait.NextFrame;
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
        StartRoutine(DrawBonuses());
        SendToUI(Message.OthersClick);
    }

    /// <summary>The step may be one of a side tutorial, which counts from 0 again: it never takes the upgrades away.</summary>
    void OnStepComplete(long step)
    {
        if (step > LastStepWithoutOthers) btnTabOthers.Interactable = true;
        HoldLists(step + 1);
    }

    /// <summary>At some steps the tutorial points at the first card, so that has to stay where it is.</summary>
    void HoldLists(long step)
    {
        var held = step is StepOfFirstShip or LastStepWithoutOthers + 1 or LastStepWithoutOthers + 2;
        foreach (var list in new[] { unitsScroller, bonusesScroller })
        {
            list.Vertical = !held;
            if (held) list.NormalizedPosition = Vector2.One;
        }
    }

    /// <summary>The tutorial leads newcomers into the shop and out again, as often as it takes: they are not to pay for that.</summary>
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

/// <summary>How a long list saves work: with <see cref="TypeA"/> the cards that are out of sight rest, with the others none do.</summary>
public enum OptimazingType { None = 0, TypeA = 1, TypeB = 2 }
