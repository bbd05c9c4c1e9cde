namespace Vrex.UI.RESQUE;

/// <summary>Main menu. Starts the run, and sells the farm's next building.</summary>
public class WindowMainMenuRescue : WindowRescue
{
    /// <summary>Opacity of the picture of a building for which the player has not enough stars.</summary>
    const float UnaffordableOpacity = 0.5f;

    /// <summary>Buttons that lead to the run. The second replaces the first as long as the run goes on: in its middle, and from a win to the next level.</summary>
    public Button gameStart = null!, gameNext = null!;

    /// <summary>Place of the button for removing adverts. Hidden once the player has bought that.</summary>
    public Transform? getADSFreeButtonPlace;

    public Button upgradeFarmButton = null!;

    /// <summary>Picture of the building on offer. Half transparent if the player cannot pay.</summary>
    public WidgetGroup upgradeButtonCG = null!;

    public Label farmPrice = null!, buildingName = null!;
    public Image buildingPicture = null!;

    /// <summary>Silhouette behind the building's picture. Keeps the meadow from shining through when the picture is half transparent.</summary>
    public Image buildingShade = null!;

    /// <summary>Saved purchase that removes adverts.</summary>
    public ReferenceGetter purchase = new();

    /// <summary>Saved score. It is 0 before a run and after a hit.</summary>
    public ReferenceGetter points = new();

    /// <summary>Saved amount of stars.</summary>
    public ReferenceGetter money = new();

    /// <summary>The player's farm.</summary>
    public ReferenceGetter farm = new();

    DataFarmResque Farm => farm.GetData<DataFarmResque>()!;

    public void OnStartGameClick() => SendToUI(Message.ToBattle);

    /// <summary>
    /// Buys the farm's next building, and lets the camera show it. The one after that is offered when the player has seen
    /// this one. Does nothing if the player cannot pay.
    /// </summary>
    public void OnUpgradeClick()
    {
        if (!Farm.Upgrade(Payer!)) return;
        GameControllerResque.Current?.VisitFarm();
        upgradeFarmButton.Object.Active = false;
        After(GameControllerResque.VisitTime, UpdateFarmUpgrade);
    }

    protected override void Init()
    {
        gameStart.Clicked.Add(OnStartGameClick);
        gameNext.Clicked.Add(OnStartGameClick);
        pressEffect.Wire(upgradeFarmButton, OnUpgradeClick);
        Watch(purchase.Data, UpdatePurchaseData);
        Watch(points.Data, () => UpdateStart());
        Watch(money.Data, UpdateFarmUpgrade);
        Watch(farm.Data, UpdateFarmUpgrade);
    }

    protected override void Initialize()
    {
        base.Initialize();
        Refresh();
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        Refresh(hasWon: parameters.Get<bool>(0));
    }

    void Refresh(bool hasWon = false)
    {
        UpdateStart(hasWon);
        UpdatePurchaseData();
        UpdateFarmUpgrade();
    }

    void UpdateStart(bool hasWon = false)
    {
        var goesOn = hasWon || points.Data?.AmountValue > 0 || GameControllerResque.Current is { HasPlayerLeft: true };
        (gameStart.Object.Active, gameNext.Object.Active) = (!goesOn, goesOn);
    }

    void UpdatePurchaseData() => getADSFreeButtonPlace?.Object.Active = purchase.GetData<DataPurchase>() is not { Count: > 0 };

    void UpdateFarmUpgrade()
    {
        upgradeFarmButton.Object.Active = Farm.Next != null;
        if (Farm.Next is not { } building) return;
        upgradeFarmButton.Offer = building;
        var amount = Farm.Reference!.Price.GetAmount(Payer!, 1);
        upgradeFarmButton.Interactable = amount <= money.Data!.AmountValue;
        upgradeButtonCG.Opacity = upgradeFarmButton.Interactable ? 1 : UnaffordableOpacity;
        farmPrice.SetText(() => Text(amount));
        buildingName.Text = building.name.Translate();
        buildingPicture.Picture = building.picture;
        buildingShade.Picture = building.picture?.Silhouette();
    }
}
