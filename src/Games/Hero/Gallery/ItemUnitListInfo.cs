namespace Vrex.UI;

/// <summary>List of heroes, one group at a time, with a button that buys a random hero of the group.</summary>
public class ItemUnitListInfo : UIBase, IUIItem
{
    /// <summary>Phases of the random draw's animation, each slower than the last. Step times are in seconds.</summary>
    static readonly (int LeastSteps, int MostSteps, float StepTime)[] walks = [(8, 10, 0.05f), (5, 8, 0.1f), (3, 5, 0.15f), (3, 3, 0.2f)];

    public Label? skinGroupName;
    public Button? preGroupButton, nextGroupButton;

    /// <summary>The groups of heroes. If empty, all heroes are shown and none can be drawn.</summary>
    public EnamNames[] availableGroups = [];

    /// <summary>Whether the last group is followed by the first.</summary>
    public bool loopGroupSwitcher = true;
    public Transform skinsPlacer = null!;

    /// <summary>Button that gives coins for an ad. Hidden once the player owns all heroes.</summary>
    public SceneObject? freeGoldButton;

    /// <summary>Amount of gold that the ad gives.</summary>
    public Label? freeGoldAmountText;

    public ReferenceGetter? getFreeCoinAction;
    public Button getRandomSkinButton = null!;
    public Label? randomSkinCostAmount;

    /// <summary>Shown instead of the draw button if the player owns the whole group.</summary>
    public SceneObject? allOwnedPlace;

    public SoundEventsContainerMono? soundsContainer;
    public ReferenceGetter goldCoinsResource = new(ReferenceType.Resources, "resources.gold");

    /// <summary>Buttons that are disabled during a random draw.</summary>
    public Button[] lockButtons = [];

    readonly Dictionary<DataUnitHero, ItemLevelSkin> skins = [];
    DataUnitsHero? units;
    Data? gold;
    bool isRolling;

    /// <summary>Index of the shown group. Null until the list is next shown.</summary>
    int? currentGroup;

    public UIItemType ItemType => UIItemType.ItemUnitListInfo;

    EnamNames? ShownGroup => availableGroups.ElementAtOrDefault(currentGroup ?? 0);
    List<DataUnitHero> AvailableToBuy => [.. Heroes.All.Where(hero => !hero.Bought && hero.Reference.group == ShownGroup?.group)];
    static IPrice Price => Heroes.Reference.price;

    /// <summary>Creates the missing tiles and updates the list. Needs no parameters.</summary>
    public void Initialize(params object?[] parameters)
    {
        foreach (var hero in Heroes.All.Except(skins.Keys).ToList()) skins[hero] = UIItemType.ItemLevelSkin.Create<ItemLevelSkin>(skinsPlacer, hero)!;
        UpdateData();
    }

    public void DestroySelf() => Object.Destroy();

    public void UpdateData()
    {
        currentGroup ??= GroupToOpen();
        UpdateUnlockButton();
        if (getFreeCoinAction?.GetRef<ReferenceActionBase>() is { } ad) freeGoldAmountText?.SetText(() => $"+{ad.reward.GetAmountString(Payer!)}");
        if (ShownGroup is { } shown)
        {
            skinGroupName?.Text = shown.nameKey.Translate();
            if (skinsPlacer.Object.Get<Grid>() is { } grid) (grid.Columns, grid.CellSize) = (shown.columns, shown.tileSize);
        }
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
        randomSkinCostAmount?.SetText(() => Price.GetAmountString(Payer!));
        allOwnedPlace?.Active = !isAnyLeft;
        freeGoldButton?.Active = !Heroes.HasAll;
    }

    /// <summary>Lets the list choose its group anew when it is next shown.</summary>
    public void ForgetGroup() => currentGroup = null;

    public void OnNextGroup() => StepGroup(1);
    public void OnPreGroup() => StepGroup(-1);

    /// <summary>Sorts the tiles. Heroes that the player can select come first.</summary>
    public void UpdateItemsOrders()
    {
        Heroes.SortByAvailability();
        foreach (var hero in Heroes.All) skins[hero].Transform.SiblingIndex = int.MaxValue;
    }

    /// <summary>Buys a random hero of the group. If only one is left, there is no animation.</summary>
    public void GetRandomSkin()
    {
        if (isRolling || !Object.ActiveInScene) return;
        if (AvailableToBuy is [var last]) Buy(last);
        else StartRoutine(Roll());
    }

    /// <summary>Pays for the random draw and gives this hero to the player.</summary>
    public void Buy(DataUnitHero skin)
    {
        var price = Price.GetAmount(Payer!, 1);
        if (!Heroes.Pay(Payer!, skin)) return;
        Log.Info($"A roll has brought {skin.ReferenceId}");
        ItemHero.Greet(skin);
        soundsContainer.PlayAtHero("getRandomSkin");
        Analytics?.SendEvent("buy_randomSkin", new() { ["id"] = skin.ReferenceId, ["price"] = price });
    }

    /// <summary>Locks or unlocks the buttons for a random draw.</summary>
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

    /// <summary>Subscribes to changes only while visible. Its selection would otherwise disturb the shop.</summary>
    protected override void OnEnabled()
    {
        units = GetDatas<DataUnitsHero>(ReferenceType.Units);
        gold = goldCoinsResource.Data;
        units?.OnChangedCollection += UpdateData;
        gold?.OnChangedItem += UpdateUnlockButton;
        if (skins.Count > 0) UpdateData();
    }

    /// <summary>Cancels a running draw. The player has not paid for it yet.</summary>
    protected override void OnDisabled()
    {
        base.OnDisabled();
        units?.OnChangedCollection -= UpdateData;
        gold?.OnChangedItem -= UpdateUnlockButton;
        LockElements(false);
        foreach (var tile in skins.Values) tile.SetSpinImage(false);
    }

    /// <summary>
    /// Returns the index of the group on which the list opens. It contains the selected hero. If the player can pay for a draw, it also
    /// contains a hero to draw, even if the selected one is then in another group.
    /// </summary>
    int GroupToOpen()
    {
        var selected = Heroes.Current;
        var missing = Heroes.All.Where(hero => !hero.Bought && Price.Check(Payer!, 1)).MinBy(hero => hero.Reference.group != selected?.Reference.group);
        return Math.Max(0, Array.FindIndex(availableGroups, group => group.group == (missing ?? selected)?.Reference.group));
    }

    void StepGroup(int step)
    {
        var count = Math.Max(1, availableGroups.Length);
        var next = (currentGroup ?? 0) + step;
        currentGroup = loopGroupSwitcher ? (next + count) % count : Math.Clamp(next, 0, count - 1);
        UpdateData();
    }

    /// <summary>Plays the animation of a random draw and then buys a hero. The animation doesn't influence which one.</summary>
    IEnumerator<Wait> Roll()
    {
        LockElements(true);
        UpdateUnlockButton();
        DataUnitHero? lit = null;
        foreach (var (least, most, time) in walks)
            for (var steps = GameRandom.Generator.Next(least, most + 1); steps > 0 && AvailableToBuy is { Count: > 1 } missing; steps--)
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

/// <summary>A group of heroes, the text key of its name, and how its tiles are arranged.</summary>
public class EnamNames
{
    public SkinGroupHero group;
    public string nameKey = "";
    public int columns = 4;
    public Vector2 tileSize = new(200, 220);
}
