namespace Vrex.UI.TRAFFIC;

/// <summary>The card of a vehicle in the garage.</summary>
public class ItemUnitTraffic : UIBase, IUIItem
{
    public Image icon = null!;

    /// <summary>Mark that is shown on the selected vehicle.</summary>
    public Image check = null!;
    public SceneObject locked = null!;
    public Button buttonAds = null!, buttonMain = null!;

    /// <summary>Shows how many videos are still needed to unlock the vehicle.</summary>
    public Label adsCount = null!;

    /// <summary>Name of the vehicle. Only shown on wide cards.</summary>
    public Label? title;

    public UIItemType ItemType => UIItemType.ItemUnit;
    public DataUnitTraffic? DataUnit { get; private set; }

    static DataUnitsTraffic DataUnits => GetDatas<DataUnitsTraffic>(ReferenceType.Units)!;

    /// <summary>Sets up the card. Parameter: the vehicle. Later calls need none and only refresh the card.</summary>
    public void Initialize(params object?[] parameters)
    {
        if (DataUnit == null)
        {
            DataUnit = parameters.Get<DataUnitTraffic>(0);
            DataUnit?.OnChangedItem += UpdateData;
        }
        UpdateData();
    }

    public void DestroySelf() => Object.Destroy();
    public void SetLocked(bool isLocked) => locked.Active = isLocked;
    public void ShowName() => title?.Object.Active = true;

    /// <summary>Puts the vehicle on display.</summary>
    public void OnClick() => SendToUI(Message.ItemClick, DataUnit);

    /// <summary>Shows a video that counts towards unlocking the vehicle, if it is unlocked by videos.</summary>
    public void OnAdsClick()
    {
        if (DataUnit?.IsOffered(PageUnlock.Ads) == true) DataUnits.Reference.PriceAds.Pay(Payer!, AfterPay, 1);
    }

    protected override void Init()
    {
        buttonAds.Clicked.Add(OnPressed);
        buttonMain.Clicked.Add(OnPressed);
    }

    void OnPressed() => pressEffect.Run(Transform, () =>
    {
        OnClick();
        OnAdsClick();
    });

    void AfterPay(bool watched)
    {
        if (!watched) return;
        DataUnit!.IncrementAds();
        if (DataUnit.Bought) DataUnits.Current = DataUnit;
    }

    void UpdateData()
    {
        if (DataUnit is not { Reference: { } record } vehicle) return;
        Object.Name = $"[ItemUnit] {record.Id}";
        icon.Picture = Resources.Load<Picture>(record.GetIcon(vehicle.Bought ? vehicle.Color.ToHex() : "lock", ""));
        title?.SetText(() => record.Name.Translate());
        check.Object.Active = vehicle.IsCurrent;
        SetLocked(!vehicle.Bought);
        buttonAds.Object.Active = vehicle.IsOffered(PageUnlock.Ads);
        adsCount.Text = $"×{record.AdsCount - vehicle.AdsCount}";
    }
}
