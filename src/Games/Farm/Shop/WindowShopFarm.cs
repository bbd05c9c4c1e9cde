using ZuTools;

namespace Vrex.UI.FARM;

/// <summary>The shop of the farm, with one shelf for each currency and one with a selection. It also has a cat.</summary>
public class WindowShopFarm : WindowFarm
{
    const string Gold = "resources.gold", Seeds = "resources.seeds", Gems = "resources.gems", Home = "home", Money = "money";

    /// <summary>Tutorial step up to which the shop has only one shelf, with the first automation.</summary>
    const TutorialStep AutomationStep = TutorialStep.Automate;

    /// <summary>Width of a tab and of the selected tab, in pixels.</summary>
    const float TabWidth = 187, SelectedTabWidth = 234;

    /// <summary>Horizontal position at which the cat is out of sight, in pixels.</summary>
    const float CatsHideout = 1610;

    /// <summary>Toggles of the shelves, from right to left.</summary>
    public List<Toggle> toggles = [];

    /// <summary>What each shelf sells: the id of a currency for offers paid with it, "home" for the selection, or "money" for store products.</summary>
    public List<string> resources = [];

    /// <summary>Parent of the cards on each shelf.</summary>
    public List<Transform> itemsParent = [];

    /// <summary>Parent of the tabs. It is hidden until the tutorial has shown the first automation.</summary>
    public Transform togglesRect = null!;

    /// <summary>Message shown on an empty shelf.</summary>
    public SceneObject soldOut = null!;
    public Button btnClose = null!;

    /// <summary>Cat that hides when it is clicked.</summary>
    public ZuView cat = null!;

    /// <summary>Id of the sound played when the player clicks the cat.</summary>
    public int soundCat = -1;

    List<ItemShop>[] items = [];
    int currentTab;

    int LastTab => toggles.Count - 1;

    /// <summary>Reacts to messages. A page change may name the shelf to open, counted from the last one.</summary>
    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        // Handled here and not only when the window opens, because the resource bar can request another shelf of the open shop.
        if (message == Message.SetPage && IsShown) OpenTab(LastTab - Math.Clamp(parameters.Int(), 0, LastTab));
        if (message == Message.TutorialStepComplete) togglesRect.Object.Active = Farm.TutorialStep >= AutomationStep;
    }

    public void UpdateUI()
    {
        if (!IsShown) return;
        UpdateItems(resources[currentTab] switch
        {
            Gold or Seeds => BuildBonusesList(resources[currentTab]),
            Gems => BuildGemsList(),
            Home => BuildQuickList(),
            Money => BuildMoneyList(),
            _ => [],
        });
    }

    /// <summary>Returns the bonuses on sale for a currency.</summary>
    /// <param name="type">Id of the currency.</param>
    public List<IShopItemData> BuildBonusesList(string type) => Farm.Bonuses.ShopList.FindAll(entry => entry.ResourceID == type);

    /// <summary>Returns the offers for gems.</summary>
    public List<IShopItemData> BuildGemsList()
    {
        var entries = GetRefs<ReferenceRewardsUniversal>(ReferenceType.Rewards)!.items.Select(offer => EntryOf(offer.resourceType, offer.ResourceId));
        if (Farm.AllSlotsOpened) entries = entries.Append(EntryOf(ReferenceType.Actions, DataLootBoxesFarm.PackOffer));
        return [.. entries.OfType<IShopItemData>()];
    }

    /// <summary>Returns the selection: one offer of each shelf.</summary>
    public List<IShopItemData> BuildQuickList() =>
    [
        .. BuildBonusesList(Gold).Take(1),
        .. BuildBonusesList(Seeds).Take(1),
        .. BuildGemsList().Skip(Farm.PurchaseGemsWithPriority).Take(1),
        .. BuildMoneyList().Skip(Farm.PurchaseWithPriority).Take(1),
    ];

    /// <summary>Returns the products of the store.</summary>
    public List<IShopItemData> BuildMoneyList() => [.. Farm.Purchases.Items.Cast<DataPurchase>().Select(product => new ShopItemData(product))];

    /// <summary>Shows offers on the open shelf.</summary>
    public void UpdateItems(List<IShopItemData> list)
    {
        var cards = items[currentTab];
        var count = Math.Min(Farm.Bonuses.Reference.shopItemsCount, list.Count);
        for (var i = 0; i < count; i++)
        {
            if (i < cards.Count) cards[i].Initialize(list[i], Page.Shop);
            else cards.Add(UIItemType.ItemShop.Create<ItemShop>(itemsParent[currentTab], list[i], Page.Shop)!);
            cards[i].Object.Name = $"Item_{i}";
        }
        foreach (var spare in cards.Skip(count)) spare.DestroySelf();
        cards.RemoveRange(count, cards.Count - count);
        soldOut.Active = count == 0;
    }

    protected override void Initialize()
    {
        items = [.. toggles.Select(_ => new List<ItemShop>())];
        currentTab = LastTab;
        foreach (var (index, toggle) in toggles.Index()) toggle.Changed.Add(() => OnTabChanged(toggle, ViewOf(index), index));
        btnClose.Clicked.Add(() => Close(-1));
        cat.OnPointerDownHandler += OnCat;
        cat.OnAnimationCompleted += OnCatAnim;
        cat.PlayAnimation(UIAnimationEvent.Open);
        Farm.Bonuses.OnChangedCollection += UpdateUI;
        Farm.Purchases.OnChangedCollection += UpdateUI;
        togglesRect.Object.Active = Farm.TutorialStep > AutomationStep;
        ShowShelf();
        base.Initialize();
    }

    void OpenTab(int index)
    {
        toggles[index].Checked = true;
        itemsParent[index].Object.GetAbove<CardLayout>()!.Rewind();
        UpdateUI();
    }

    void OnTabChanged(Toggle toggle, ZuView view, int index)
    {
        if (!toggle.Checked) view.PlayAnimation(UIAnimationEvent.Deselect);
        if (!toggle.Checked || index == currentTab) return;
        currentTab = index;
        Get<SoundSettingsSimple>()?.Play(EffectTarget.Hit);
        view.PlayAnimation(UIAnimationEvent.Select);
        LayOutTabs();
        ShowShelf();
        UpdateUI();
    }

    /// <summary>Moves the tabs to make space for the selected one, which is wider. The first tab stays in place.</summary>
    void LayOutTabs()
    {
        var right = 0f;
        for (var i = 1; i < toggles.Count; i++)
        {
            ViewOf(i).MoveWith(UIAnimationEvent.Custom1, new(right, 0));
            ViewOf(i).PlayAnimation(UIAnimationEvent.Custom1);
            right -= i == currentTab ? SelectedTabWidth : TabWidth;
        }
    }

    void ShowShelf()
    {
        foreach (var (index, cards) in itemsParent.Index()) cards.Parent!.Object.Active = index == currentTab;
    }

    void OnCat(ZuView view)
    {
        view.KillAnimations();
        view.MoveWith(UIAnimationEvent.Close, new(CatsHideout, view.Transform.Offset.Y));
        view.PlayAnimation(UIAnimationEvent.Close);
        Farm.Resource("resources.cat").Increment(1);
        Sounds?.Play(soundCat);
    }

    static void OnCatAnim(ZuView view, UIAnimationEvent done)
    {
        if (done == UIAnimationEvent.Close) view.PlayAnimation(UIAnimationEvent.Open);
    }

    ZuView ViewOf(int tab) => toggles[tab].Object.Get<ZuView>()!;

    /// <summary>Returns the offer for a record, or null if the record doesn't exist or has no further grade.</summary>
    static ShopItemData? EntryOf(ReferenceType type, string id) => GetDatas<DataCollection>(type)?.Dictionary.GetValueOrDefault(id) switch
    {
        DataTimeWarp warp => new(warp),
        DataAction action => new(action),
        DataBonusFarm { NextGrade: { } grade } bonus => new(bonus, grade),
        _ => null,
    };
}
