namespace Vrex;

/// <summary>Offers to turn a ship that was just bought into a higher one, for an ad or for gems.</summary>
public class WindowUnitFreeUpgradeMergeGame : Window
{
    public Image newUnitIcon = null!, oldUnitIcon = null!;
    public Label newUnitName = null!, oldUnitName = null!;
    public Button adsButton = null!, priceButton = null!;
    public Transform priceAdsPlacement = null!, pricePlacement = null!;

    readonly List<IUIItem> prices = [];
    DataSlot? dataSlot;

    /// <summary>Shows the ad that pays for the upgrade.</summary>
    public void OnAdsClick() => pressEffect.Run(adsButton.Transform, () =>
    {
        if (!LevelUp(ads: true, OnAdEnded)) Warn();
    });

    /// <summary>Buys the upgrade with gems.</summary>
    public void OnPriceClick() => pressEffect.Run(priceButton.Transform, () =>
    {
        var unit = dataSlot?.DataUnit;
        if (LevelUp(ads: false, null)) ShowResult();
        else Log.Error($"Can't buy level up: {unit?.Id}", this);
    });

    protected override void Init()
    {
        base.Init();
        adsButton.Clicked.Add(OnAdsClick);
        priceButton.Clicked.Add(OnPriceClick);
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        dataSlot = parameters.Get<DataSlot>(0);
        if (dataSlot?.DataUnit?.Reference is not { } unit) return;
        foreach (var price in prices) price.DestroySelf();
        prices.Clear();
        ShowPrice(priceAdsPlacement, unit.AdsPriceLevelUp);
        ShowPrice(pricePlacement, unit.InGemsPriceLevelUp);
        adsButton.Interactable = true;
        priceButton.Interactable = Payer is { } player && unit.InGemsPriceLevelUp.Check(player, 1);
        ShowUnit(oldUnitIcon, oldUnitName, unit);
        ShowUnit(newUnitIcon, newUnitName, unit.LevelUpUnit);
    }

    /// <summary>Restarts the waiting time of the offer, however the window was closed.</summary>
    protected override void AfterHide(object?[] parameters)
    {
        base.AfterHide(parameters);
        if (Payer is { } player) dataSlot?.DataUnit?.Reference?.AdsPriceLevelUp.requirement.Update(player);
    }

    bool LevelUp(bool ads, Action<bool>? callback) =>
        Payer is { } player && dataSlot?.DataUnit is { } unit && unit.LevelUp(player, dataSlot, ads, callback);

    /// <summary>Shows the new ship after an ad. A cancelled ad also restarts the waiting time, so only the offer for gems remains.</summary>
    void OnAdEnded(bool watched)
    {
        if (watched) ShowResult();
        else adsButton.Interactable = dataSlot?.DataUnit?.Reference?.AdsPriceLevelUp.requirement.Check(Payer!) == true;
    }

    void ShowResult() => SendToUI(Message.RequestPage, Page.UnitFreeUpgradeWow, dataSlot?.DataUnit?.Reference, pageOnClose);

    void Warn()
    {
        Log.Info($"Can't ads level up: {dataSlot?.DataUnit?.Id}", this);
        this.WarnOfNoAd();
    }

    void ShowPrice(Transform place, IPrice price)
    {
        if (UIItemType.ItemPriceView.Create(place, price) is { } view) prices.Add(view);
    }

    static void ShowUnit(Image icon, Label name, ReferenceUnit? unit)
    {
        icon.Picture = unit == null ? null : Resources.Load<Picture>(unit.GetIcon("slot", "hr"));
        name.Text = unit?.name.Translate() ?? "";
    }
}

/// <summary>Shows the higher ship into which a bought one was turned.</summary>
public class WindowUnitFreeUpgradeWowMergeGame : WindowShipMergeGame
{
    protected override IUIItem? CreateEarning(string caption, float value) =>
        UIItemType.ItemEarningViewC.Create(cntCharacterPlacer, caption, value);
}
