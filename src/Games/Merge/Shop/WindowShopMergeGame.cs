namespace Vrex;

/// <summary>
/// The shop of the harbour: ships on one tab, lasting upgrades on the other. Its cards buy by themselves; the window helps
/// them where the player lacks a berth or money.
/// </summary>
public partial class WindowShopMergeGame : Window
{
    /// <summary>Named among the parameters, it opens the shop on its upgrades.</summary>
    const int OthersTab = 1;

    /// <summary>Until the tutorial has passed this step there are only ships.</summary>
    const long LastStepWithoutOthers = 32;

    public ScrollView unitsScroller = null!, bonusesScroller = null!;

    /// <summary>Lay the ships' cards out once; from then on these stay where they are, even while some are switched off.</summary>
    public SizeFitter unitsSizeFitter = null!;
    public Column unitsGroup = null!;

    public Button btnTabUnits = null!, btnTabOthers = null!;

    /// <summary>Show which tab is open.</summary>
    public SceneObject imgTabUnits = null!, imgTabOthers = null!;
    public SceneObject unitPlacer = null!, othersPlacer = null!;

    /// <summary>Where the cards are made.</summary>
    public Transform unitElementsPlacer = null!, othersElementsPlacer = null!;
    public int timeToShowNoSlotCaption = 2;

    readonly PressEffect pressing = new();
    readonly List<ItemShopUnitMergeGames> unitsItems = [];
    readonly Dictionary<ReferenceBonusGrade, ItemShopOthersMergeGames> bonusItems = [];
    DataPermanentBonuses? dataPermanentBonuses;

    public delegate void ShowNoSlotCaptionDelegate();
    public delegate void OpenGemShopWindow();
    public delegate void OpenExchangeWindowFromShop();

    /// <summary>What the player can buy next comes first, then what is still locked, then what is owned; each from the lowest grade up.</summary>
    IEnumerable<(ReferenceBonusGrade Grade, DataPermanentBonus Bonus)> Grades =>
        from bonus in dataPermanentBonuses?.Items.OfType<DataPermanentBonus>() ?? []
        let record = bonus.Reference
        where record?.place == BonusPlace.Shop
        from grade in record.grades.items
        where grade.level > 0
        orderby grade.level <= bonus.Grade, grade.level > bonus.Grade + 1, grade.level
        select (grade, bonus);

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message == Message.TutorialStepComplete) FollowTutorial(parameters.Get<long>(0) + 1);
        if (message == Message.TranslateAll) RemoveCards();
    }

    /// <summary>Says how many berths there are, all of them taken.</summary>
    public void ShowNoSlotCaption()
    {
        var berths = GetDatas<DataSlots>(ReferenceType.Slots)?.Items.Count;
        Event(Message.ShowSimplePanel, timeToShowNoSlotCaption, $"{berths}/{berths}");
    }

    public void OpenGemShop() => Event(Message.SetPage, Page.GemShop, Page.Shop);
    public void OpenExchangeWindow() => Event(Message.SetPage, Page.CurrencyExchange, Page.Shop);

    /// <summary>Called as the list moves: cards that are out of sight rest.</summary>
    public void UpdateUnitItemsView()
    {
        if (unitsItems.Count == 0) return;
        unitsSizeFitter.Enabled = unitsGroup.Enabled = false;
        foreach (var card in unitsItems) card.SetVisibleInRect(unitsScroller.Transform);
    }

    protected override void Init()
    {
        btnTabUnits.Clicked.Add(() => pressing.Run(btnTabUnits.Transform, () => OpenTab(others: false)));
        btnTabOthers.Clicked.Add(() => pressing.Run(btnTabOthers.Transform, () => OpenTab(others: true)));
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        PanelPlayer.Instance?.Set((GetDatas<DataResources>(ReferenceType.Resources)?.Reference as ReferenceResources)?.filterShops);
        FollowTutorial(DataTutorial?.Step ?? long.MaxValue);
        if (unitsItems.Count == 0) DrawCards();
        if (dataPermanentBonuses != null) dataPermanentBonuses.OnChangedCollection += ResortBonuses;
        ResortBonuses();
        // Who comes back from another shop goes on where they were.
        if (!parameters.Get<bool>(0)) OpenTab(others: parameters.Get<int>(0) == OthersTab);
    }

    protected override void AfterHide(object?[] parameters)
    {
        base.AfterHide(parameters);
        if (dataPermanentBonuses != null) dataPermanentBonuses.OnChangedCollection -= ResortBonuses;
        Event(Message.ShowSimplePanel, true);
        // Who goes on to another shop has not closed this one.
        if (parameters.Get<Page>(0) is Page.Base or Page.Main) ShowADS();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        pressing.Reset();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (dataPermanentBonuses != null) dataPermanentBonuses.OnChangedCollection -= ResortBonuses;
    }

    void DrawCards()
    {
        foreach (var unit in GetDatas<DataUnitsMerge>(ReferenceType.Units)?.Items.OfType<DataUnitMerge>() ?? [])
            if (unit.Reference is { Draw: true } && Create<ItemShopUnitMergeGames>(UIItemType.ItemShopUnit, unitElementsPlacer, unit,
                    (ShowNoSlotCaptionDelegate)ShowNoSlotCaption, (OpenGemShopWindow)OpenGemShop) is { } card) unitsItems.Add(card);

        dataPermanentBonuses = GetDatas<DataPermanentBonuses>(ReferenceType.PermatentBonuses);
        foreach (var (grade, bonus) in Grades)
            if (Create<ItemShopOthersMergeGames>(UIItemType.ItemShopOthers, othersElementsPlacer, grade, bonus,
                    (OpenExchangeWindowFromShop)OpenExchangeWindow) is { } card) bonusItems[grade] = card;
    }

    /// <summary>The next time that the shop opens, new ones speak the new language.</summary>
    void RemoveCards()
    {
        foreach (var card in unitsItems.Concat<IUIItem>(bonusItems.Values)) card.DestroySelf();
        unitsItems.Clear();
        bonusItems.Clear();
        unitsSizeFitter.Enabled = unitsGroup.Enabled = true;
    }

    static T? Create<T>(UIItemType type, Transform parent, params object?[] parameters) where T : class => type.Create<T>(parent, parameters);

    void ResortBonuses()
    {
        var place = 0;
        foreach (var (grade, _) in Grades)
            if (bonusItems.TryGetValue(grade, out var card)) card.Transform.SiblingIndex = place++;
    }

    void OpenTab(bool others)
    {
        imgTabUnits.Active = unitPlacer.Active = !others;
        imgTabOthers.Active = othersPlacer.Active = others;
        if (others) ExtensionsBase.Reaction(StaticType.UI, Message.OthersClick);
    }

    /// <summary>At two steps the tutorial points at the first card, so that has to stay where it is.</summary>
    void FollowTutorial(long step)
    {
        btnTabOthers.Interactable = step > LastStepWithoutOthers;
        var held = step is LastStepWithoutOthers + 1 or LastStepWithoutOthers + 2;
        foreach (var list in new[] { unitsScroller, bonusesScroller })
        {
            list.Vertical = !held;
            if (held) list.NormalizedPosition = Vector2.One;
        }
    }
}
