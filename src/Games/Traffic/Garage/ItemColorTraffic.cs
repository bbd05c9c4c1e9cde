namespace Vrex.UI.TRAFFIC;

/// <summary>Tile for a colour of the vehicle on display. A tile without a colour explains how to unlock the locked ones.</summary>
public class ItemColorTraffic : UIBase, IUIItem
{
    /// <summary>Image that is shown in the colour.</summary>
    public Image image = null!;

    /// <summary>Contents of a tile with a colour, and of the tile with the explanation.</summary>
    public SceneObject images = null!, texts = null!;
    public Button button = null!;

    /// <summary>Marks for a colour that costs a video, and for the selected one.</summary>
    public Image ads = null!, current = null!;

    /// <summary>Id of the sound played when the vehicle gets another colour.</summary>
    public int paintSound = -1;

    DataColorTraffic? dataColor;

    public UIItemType ItemType => UIItemType.ItemColor;

    /// <summary>Sets up the tile. Parameter: the colour, or none for the explanation.</summary>
    public void Initialize(params object?[] parameters)
    {
        dataColor ??= parameters.Get<DataColorTraffic>(0);
        (images.Active, texts.Active) = (dataColor != null, dataColor == null);
        if (dataColor is not { Reference: { } record }) return;
        Object.Name = record.Id;
        image.Color = record.Color;
        (ads.Object.Active, current.Object.Active) = (!dataColor.Bought, dataColor.IsCurrent);
    }

    public void DestroySelf() => Object.Destroy();

    /// <summary>Paints the vehicle in this colour. A locked colour is first unlocked with a video.</summary>
    public void OnButtonClick()
    {
        if (dataColor != null) pressEffect.Run(button.Transform, AfterTween);
    }

    protected override void Init() => button.Clicked.Add(OnButtonClick);

    void AfterTween()
    {
        if (dataColor!.Bought) Paint(dataColor.Choose);
        else GetDatas<DataUnitsTraffic>(ReferenceType.Units)!.Reference.PriceColor.Pay(Payer!, OnPay, 1);
    }

    void OnPay(bool watched)
    {
        if (watched) Paint(dataColor!.Buy);
        else Log.Info("Can't buy color!");
    }

    void Paint(Action choose)
    {
        Sounds?.Play(paintSound);
        choose();
    }
}
