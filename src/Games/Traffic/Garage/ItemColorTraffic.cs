namespace Vrex.UI.TRAFFIC;

/// <summary>One colour of the vehicle on show or, without a colour, the note that says how to get the locked ones.</summary>
public class ItemColorTraffic : UIBase, IUIItem
{
    /// <summary>Takes the colour.</summary>
    public Image image = null!;

    /// <summary>The look with a colour, and that without.</summary>
    public SceneObject images = null!, texts = null!;
    public Button button = null!;

    /// <summary>The marks of one that costs a video, and of the one that is worn.</summary>
    public Image ads = null!, current = null!;
    public int paintSound = -1;

    DataColorTraffic? dataColor;

    public UIItemType ItemType => UIItemType.ItemColor;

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
