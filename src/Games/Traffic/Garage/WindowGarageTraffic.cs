namespace Vrex.UI.TRAFFIC;

/// <summary>The garage, with a card for each vehicle, the colours of the selected one, and a button that buys a random vehicle.</summary>
public class WindowGarageTraffic : WindowCollection
{
    const int CardsAGrid = 9;

    /// <summary>Phases of the random choice, each slower than the last. Time is in seconds for each step; Least and Most limit the number of steps.</summary>
    static readonly (float Time, int Least, int Most)[] runs = [(0.05f, 8, 10), (0.1f, 5, 8), (0.15f, 3, 5), (0.2f, 3, 3)];

    /// <summary>Button that selects the vehicle on display. If null, a click on a card selects it at once.</summary>
    public Button? buttonSelect;
    public Button buttonBuy = null!;
    public Label? title;
    public Label price = null!;

    /// <summary>Contains the buttons that are hidden on the tab for videos.</summary>
    public SceneObject buttonsParent = null!;

    /// <summary>Tab with the vehicles that are unlocked by watching videos.</summary>
    public Toggle toggleAds = null!;

    /// <summary>Tab with the vehicles that are bought for money. The garage opens on it if the player can afford one.</summary>
    public Toggle? toggleCash;

    /// <summary>Ids of the sound and the effect of a purchase.</summary>
    public int buySound = -1, buyEffect = -1;

    /// <summary>Id of the sound when a vehicle or tab is selected.</summary>
    public int selectSound = -1;
    public SoundEventBase? rouletteSound;

    /// <summary>Saved number of vehicles that were bought for money. The price of the next one depends on it.</summary>
    public ReferenceGetter dataVehiclesCount = new();

    /// <summary>The player's money.</summary>
    public ReferenceGetter dataMoney = new();
    public Grid grid = null!;
    public Transform colorsParent = null!;
    public SceneObject colorsObject = null!;

    /// <summary>Shown instead of the colours if the vehicle on display is locked.</summary>
    public SceneObject? lockedObject;

    /// <summary>Shown instead of the buy button if there is nothing left to buy.</summary>
    public SceneObject? soldOut;

    /// <summary>Tells on the tab for videos how to unlock its vehicles, or that the player owns them all.</summary>
    public Label? videosNote;
    public Template? showroomTemplate;

    readonly Dictionary<PageUnlock, List<ItemGridTraffic>> itemsGrid = [];
    readonly List<IUIItem> itemsColors = [];
    List<DataUnitTraffic> availableToBuy = [];
    DataUnitsTraffic dataUnits = null!;
    DataUnitTraffic? selectedUnit;
    Showroom? showroom;
    Routine? roulette;
    int owned;

    IPrice Price => dataUnits.Reference.Price;

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message != Message.ItemClick || parameters.Get<DataUnitTraffic>(0) is not { } clicked) return;
        selectedUnit = clicked;
        Sounds?.Play(selectSound);
        if (buttonSelect == null) OnSelectClick();
        else OnChangeUnit();
    }

    /// <summary>Selects the vehicle on display, unless it is locked.</summary>
    public void OnSelectClick()
    {
        if (selectedUnit is { Bought: true }) dataUnits.Current = selectedUnit;
        OnChangeUnit();
    }

    /// <summary>Starts the random choice of a vehicle to buy. If only one is left, it is bought at once.</summary>
    public void OnBuyClick()
    {
        roulette?.Stop();
        UpdateAll();
        if (availableToBuy is [var last]) Buy(last);
        else if (availableToBuy.Count > 0) roulette = StartRoutine(RandomBuyAnimation());
    }

    /// <summary>Switches between the tabs. Leaving the tab for money cancels a random choice that is running.</summary>
    public void OnToggleAdsChange(bool isOn)
    {
        if (isOn) roulette?.Stop();
        UpdateAll();
        buttonsParent.Active = !isOn;
        foreach (var (page, grids) in itemsGrid)
            foreach (var shown in grids) shown.Object.Active = page == PageUnlock.Ads == isOn;
    }

    public override void UpdateAll()
    {
        if (items == null) DrawCards();
        else base.UpdateAll();
    }

    protected override void Initialize()
    {
        dataUnits = GetDatas<DataUnitsTraffic>(referenceType)!;
        buttonSelect?.Clicked.Add(OnSelectClick);
        buttonBuy.Clicked.Add(OnBuyClick);
        toggleAds.Changed.Add(isOn =>
        {
            Sounds?.Play(selectSound);
            OnToggleAdsChange(isOn);
        });
        base.Initialize();
    }

    protected override Transform? GetItemsParent(int index)
    {
        var page = PageOf(dataUnits.ItemsSorted[index]);
        var position = dataUnits.ItemsSorted.Take(index).Count(other => PageOf(other) == page) / CardsAGrid;
        if (!itemsGrid.TryGetValue(page!.Value, out var grids)) itemsGrid[page.Value] = grids = [];
        if (grids.Count <= position) grids.Add(UIItemType.ItemGrid.Create<ItemGridTraffic>(itemsParent, page)!);
        return grids[position].cards;
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        (showroom = showroom.AliveOrNull() ?? showroomTemplate?.Create().Get<Showroom>())?.Object.Active = true;
        dataMoney.Data?.OnChangedItem += OnChangeUnit;
        dataUnits.OnChangedCollection += OnChangeUnits;
        selectedUnit = dataUnits.Current;
        owned = CountOwned();
        StartRoutine(SetSizes());
        OnChangeUnit();
        if (buttonBuy.Interactable) toggleCash?.Checked = true;
        OnToggleAdsChange(toggleAds.Checked);
    }

    protected override void Unsubscribe()
    {
        dataMoney.Data?.OnChangedItem -= OnChangeUnit;
        dataUnits?.OnChangedCollection -= OnChangeUnits;
        showroom.AliveOrNull()?.Object.Active = false;
    }

    static PageUnlock? PageOf(Data vehicle) => (vehicle as DataUnitTraffic)?.Reference?.Page;

    int CountOwned() => dataUnits.Vehicles.Count(vehicle => vehicle.Bought);

    void DrawCards()
    {
        items = DrawItems<IUIItem>(dataUnits, itemType);
        foreach (var grids in itemsGrid.Values)
            if (grids is [var only]) only.SpreadIfFew();
    }

    IEnumerator<Wait> SetSizes()
    {
        yield return Wait.NextFrame;
        var room = grid.Transform.Parent!.Size;
        grid.CellSize = new(Math.Min(room.X, room.Y));
    }

    /// <summary>Updates the window after a change of the vehicles. If the vehicle on display is to be unlocked by videos, it stays on display.</summary>
    void OnChangeUnits()
    {
        if (selectedUnit?.IsOffered(PageUnlock.Ads) != true) selectedUnit = dataUnits.Current;
        OnChangeUnit();
        if (CountOwned() <= owned) return;
        owned = CountOwned();
        Sounds?.Play(buySound);
        Effects?.Play(buyEffect, (title?.Transform ?? colorsParent).Position, Quaternion.Identity);
    }

    void OnChangeUnit()
    {
        UpdateAll();
        availableToBuy = [.. dataUnits.Vehicles.Where(vehicle => vehicle.IsOffered(PageUnlock.Buy))];
        dataVehiclesCount.GetData<DataLong>()?.Set(dataUnits.Vehicles.Count(vehicle => vehicle.Bought && PageOf(vehicle) == PageUnlock.Buy));
        buttonBuy.Interactable = availableToBuy.Count > 0 && Price.Check(Payer!, 1);
        soldOut?.Active = availableToBuy.Count == 0;
        buttonBuy.Object.Active = soldOut is not { Active: true };
        price.SetText(() => Price.GetAmountString(Payer!));
        videosNote?.Text = (dataUnits.Vehicles.Any(vehicle => vehicle.IsOffered(PageUnlock.Ads)) ? "garage_videos" : "garage_all").Translate();
        if (selectedUnit == null) return;
        title?.Text = selectedUnit.Reference!.Name.Translate();
        showroom?.Show(selectedUnit);
        UpdateColors(selectedUnit);
    }

    /// <summary>Creates a tile for each colour. If one is locked, a last tile without a colour explains how to unlock it.</summary>
    void UpdateColors(DataUnitTraffic vehicle)
    {
        foreach (var tile in itemsColors) tile.DestroySelf();
        itemsColors.Clear();
        colorsObject.Active = vehicle is { Bought: true, Colors.Items.Count: > 0 };
        lockedObject?.Active = !vehicle.Bought;
        foreach (var paint in vehicle.Colors.Paints) itemsColors.Add(UIItemType.ItemColor.Create(colorsParent, paint)!);
        if (vehicle.Colors.Paints.Any(paint => !paint.Bought)) itemsColors.Add(UIItemType.ItemColor.Create(colorsParent)!);
    }

    /// <summary>Lights up random cards, more and more slowly, and buys the vehicle of the last one. No card lights up twice in a row.</summary>
    IEnumerator<Wait> RandomBuyAnimation()
    {
        Log.Info($"Available: {availableToBuy.Count}", this);
        var cards = items!.OfType<ItemUnitTraffic>().Where(card => availableToBuy.Contains(card.DataUnit!)).ToList();
        ItemUnitTraffic? lit = null;
        foreach (var (time, least, most) in runs)
            for (var steps = ExtensionMethods.GetRandom(least, most + 1); steps > 0; steps--)
            {
                lit = cards.Where(card => card != lit).RandomElement()!;
                lit.SetLocked(false);
                rouletteSound?.Play();
                yield return Wait.Seconds(time);
                lit.SetLocked(true);
            }
        Buy(lit!.DataUnit!);
    }

    void Buy(DataUnitTraffic vehicle)
    {
        if (!vehicle.Buy(Price, Payer!)) return;
        selectedUnit = vehicle;
        OnSelectClick();
        Analytics?.SendEvent("buy_vehicle", new() { ["id"] = vehicle.ReferenceId, ["price"] = Price.GetAmount(Payer!, 1) });
    }
}
