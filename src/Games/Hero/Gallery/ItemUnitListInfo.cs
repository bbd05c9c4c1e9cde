namespace Vrex.UI;

/// <summary>The heroes of one group at a time, and the roll that buys one of them by chance.</summary>
public class ItemUnitListInfo : UIBase, IUIItem
{
    /// <summary>The light of a roll slows down in four walks.</summary>
    static readonly (int LeastSteps, int MostSteps, float StepTime)[] walks = [(8, 10, 0.05f), (5, 8, 0.1f), (3, 5, 0.15f), (3, 3, 0.2f)];

    public Label? skinGroupName;
    public Button? preGroupButton, nextGroupButton;

    /// <summary>Without any, all heroes are shown and there is no roll.</summary>
    public EnamNames[] availableGroups = [];

    public bool loopGroupSwitcher = true;
    public Transform skinsPlacer = null!;

    /// <summary>Brings gold for an ad by itself, as long as gold is of use.</summary>
    public SceneObject? freeGoldButton;

    public Label? freeGoldAmountText;

    public ReferenceGetter? getFreeCoinAction;
    public Button getRandomSkinButton = null!;
    public Label? randomSkinCostAmount;

    /// <summary>Stands in the place of the roll when the whole group is owned.</summary>
    public SceneObject? allOwnedPlace;

    public SoundEventsContainerMono? soundsContainer;
    public ReferenceGetter goldCoinsResource = new(ReferenceType.Resources, "resources.gold");

    /// <summary>They do nothing during a roll.</summary>
    public Button[] lockButtons = [];

    readonly Dictionary<DataUnitHero, ItemLevelSkin> skins = [];
    DataUnitsHero? units;
    Data? gold;
    int currentGroup;
    bool isRolling;

    public UIItemType ItemType => UIItemType.ItemUnitListInfo;

    EnamNames? ShownGroup => availableGroups.ElementAtOrDefault(currentGroup);
    List<DataUnitHero> AvailableToBuy => [.. Heroes.All.Where(hero => !hero.Bought && hero.Reference.group == ShownGroup?.group)];
    static IPrice Price => Heroes.Reference.price;

    public void Initialize(params object?[] parameters)
    {
        foreach (var hero in Heroes.All.Except(skins.Keys).ToList()) skins[hero] = UIItemType.ItemLevelSkin.Create<ItemLevelSkin>(skinsPlacer, hero)!;
        UpdateData();
    }

    public void DestroySelf() => Object.Destroy();

    public void UpdateData()
    {
        UpdateUnlockButton();
        if (getFreeCoinAction?.GetRef<ReferenceActionBase>() is { } ad) freeGoldAmountText?.Text = $"+{ad.reward.GetAmountString(Payer!)}";
        if (ShownGroup is { } shown) skinGroupName?.Text = shown.nameKey.Translate();
        foreach (var (hero, tile) in skins)
        {
            if (hero.Current) tile.Select();
            tile.Object.Active = ShownGroup == null || hero.Reference.group == ShownGroup.group;
        }
    }

    public void UpdateUnlockButton()
    {
        var isAnyLeft = AvailableToBuy.Count > 0;
        getRandomSkinButton.Object.Active = isAnyLeft;
        getRandomSkinButton.Interactable = isAnyLeft && !isRolling && Price.Check(Payer!, 1);
        randomSkinCostAmount?.Text = Price.GetAmountString(Payer!);
        allOwnedPlace?.Active = !isAnyLeft;
        freeGoldButton?.Active = !Heroes.HasAll;
    }

    public void OnNextGroup() => StepGroup(1);
    public void OnPreGroup() => StepGroup(-1);

    public void UpdateItemsOrders()
    {
        Heroes.SortByAvailability();
        foreach (var hero in Heroes.All) skins[hero].Transform.SiblingIndex = int.MaxValue;
    }

    /// <summary>The last one of a group needs no roll.</summary>
    public void GetRandomSkin()
    {
        if (isRolling || !Object.ActiveInScene) return;
        if (AvailableToBuy is [var last]) Buy(last);
        else StartRoutine(Roll());
    }

    public void Buy(DataUnitHero skin)
    {
        var price = Price.GetAmount(Payer!, 1);
        if (!Heroes.Pay(Payer!, skin)) return;
        Log.Info($"A roll has brought {skin.ReferenceId}");
        ItemHero.Greet(skin);
        soundsContainer.PlayAtHero("getRandomSkin");
        Analytics?.SendEvent("buy_randomSkin", new() { ["id"] = skin.ReferenceId, ["price"] = price });
    }

    public void LockElements(bool state)
    {
        isRolling = state;
        foreach (var button in lockButtons) button.Enabled = !state;
    }

    protected override void Init()
    {
        pressEffect.Wire(nextGroupButton, OnNextGroup);
        pressEffect.Wire(preGroupButton, OnPreGroup);
        pressEffect.Wire(getRandomSkinButton, GetRandomSkin);
    }

    /// <summary>It follows the heroes only while it is seen, or its selecting would disturb the shop.</summary>
    protected override void OnEnabled()
    {
        units = GetDatas<DataUnitsHero>(ReferenceType.Units);
        gold = goldCoinsResource.Data;
        units?.OnChangedCollection += UpdateData;
        gold?.OnChangedItem += UpdateUnlockButton;
        if (skins.Count > 0) UpdateData();
    }

    /// <summary>A roll that is broken off has cost nothing.</summary>
    protected override void OnDisabled()
    {
        base.OnDisabled();
        units?.OnChangedCollection -= UpdateData;
        gold?.OnChangedItem -= UpdateUnlockButton;
        LockElements(false);
        foreach (var tile in skins.Values) tile.SetSpinImage(false);
    }

    void StepGroup(int step)
    {
        var count = Math.Max(1, availableGroups.Length);
        currentGroup = loopGroupSwitcher ? (currentGroup + step + count) % count : Math.Clamp(currentGroup + step, 0, count - 1);
        UpdateData();
    }

    /// <summary>The light never stays where it is. It is only show: the hero is drawn when it has gone out.</summary>
    IEnumerator<Wait> Roll()
    {
        LockElements(true);
        UpdateUnlockButton();
        DataUnitHero? lit = null;
        foreach (var (least, most, time) in walks)
            for (var steps = GameRandom.Source.Next(least, most + 1); steps > 0 && AvailableToBuy is { Count: > 1 } missing; steps--)
            {
                lit = missing.Except([lit]).RandomElement()!;
                skins[lit].SetSpinImage(true);
                yield return Wait.Seconds(time);
                skins[lit].SetSpinImage(false);
                soundsContainer.PlayAtHero("rouleteSpin");
            }
        LockElements(false);
        if (AvailableToBuy.RandomElement() is { } won) Buy(won);
        UpdateUnlockButton();
    }
}

/// <summary>A group of heroes, and the key of its name.</summary>
public class EnamNames
{
    public SkinGroupHero group;
    public string nameKey = "";
}
