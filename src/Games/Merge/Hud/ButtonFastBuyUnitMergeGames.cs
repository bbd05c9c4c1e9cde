namespace Vrex;

/// <summary>Buys the ship that suits the player's progress, at one tap, onto a free cell.</summary>
public class ButtonFastBuyUnitMergeGames : UIBase
{
    public Button button = null!;
    public Image iconUnit = null!;
    public Label level = null!, price = null!;

    /// <summary>What the ship is paid with.</summary>
    public Image priceIcon = null!;

    /// <summary>Turns grey with the button.</summary>
    public Image priceField = null!;
    public TextStyle enabledFont = null!, disabledFont = null!;
    public SceneObject noSlotsCaptionPanel = null!;
    public int timeToShowNoSlotCaption = 2;

    ReferenceSettingsLevelHelper? levels;
    DataUnitsMerge? dataUnits;
    DataSlots? dataSlots;
    DataResources? resources;
    DataUnitMerge? currentFastBuyUnit;
    Routine? caption;

    public void OnFastBuyClick() => pressEffect.Run(button.Transform, FastBuy);

    public void FastBuy()
    {
        if (dataSlots?.GetFree() == null) ShowNoSlotCaption();
        else if (currentFastBuyUnit != null)
            SendToUI(Message.ItemShopBuy, ReferenceType.Units, currentFastBuyUnit.ReferenceId, true);
    }

    public void ShowNoSlotCaption()
    {
        caption?.Stop();
        caption = StartRoutine(ShowCaption());
    }

    public void UpdateInfo()
    {
        currentFastBuyUnit = levels?.CurrentFastBuyUnitId is { } id ? dataUnits?.GetItem<DataUnitMerge>(id) : null;
        if (currentFastBuyUnit?.Reference is not { } unit || Payer is not { } player) return;
        iconUnit.Picture = Resources.Load<Picture>(unit.GetIcon("button", "")) ?? iconUnit.Picture;
        level.Text = unit.Level.ToString();
        var cost = unit.GetPrice(player);
        price.Text = cost.GetAmountString(player);
        priceIcon.Picture = Resources.Load<Picture>(cost.Icon) ?? priceIcon.Picture;
        button.Interactable = cost.Check(player, 1);
        button.Offer = unit;
        priceField.Greyed = !button.Interactable;
        price.Style = button.Interactable ? enabledFont : disabledFont;
    }

    protected override void OnFirstFrame()
    {
        button.Clicked.Add(OnFastBuyClick);
        noSlotsCaptionPanel.Active = false;
        levels = new();
        dataUnits = GetDatas<DataUnitsMerge>(ReferenceType.Units);
        dataSlots = GetDatas<DataSlots>(ReferenceType.Slots);
        resources = GetDatas<DataResources>(ReferenceType.Resources);
        resources?.OnChangedCollection += UpdateInfo;
        dataUnits?.OnChangedCollection += UpdateInfo;
        UpdateInfo();
    }

    protected override void OnDestroyed()
    {
        resources?.OnChangedCollection -= UpdateInfo;
        dataUnits?.OnChangedCollection -= UpdateInfo;
    }

    IEnumerator<Wait> ShowCaption()
    {
        noSlotsCaptionPanel.Active = true;
        yield return Wait.Seconds(timeToShowNoSlotCaption);
        noSlotsCaptionPanel.Active = false;
    }
}
