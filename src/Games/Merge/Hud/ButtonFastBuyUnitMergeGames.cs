namespace Vrex;

/// <summary>Button that buys a ship suited to the player's progress and puts it on a free berth.</summary>
public class ButtonFastBuyUnitMergeGames : UIBase
{
    public Button button = null!;
    public Image iconUnit = null!;
    public Label level = null!, price = null!;

    /// <summary>Icon of the currency.</summary>
    public Image priceIcon = null!;

    /// <summary>Background of the price. It turns grey while the button is disabled.</summary>
    public Image priceField = null!;

    /// <summary>Text styles of the price while the button is enabled and while it is disabled.</summary>
    public TextStyle enabledFont = null!, disabledFont = null!;

    /// <summary>Message shown when all berths are taken.</summary>
    public SceneObject noSlotsCaptionPanel = null!;

    /// <summary>Label of <see cref="noSlotsCaptionPanel"/>. It says how to free a berth.</summary>
    public Label noSlotsCaption = null!;

    /// <summary>Seconds for which <see cref="noSlotsCaptionPanel"/> is shown.</summary>
    public int timeToShowNoSlotCaption = 2;

    ReferenceSettingsLevelHelper? levels;
    DataUnitsMerge? dataUnits;
    DataSlots? dataSlots;
    DataUnitMerge? currentFastBuyUnit;
    Routine? caption;

    public void OnFastBuyClick() => pressEffect.Run(button.Transform, FastBuy);

    /// <summary>Buys the ship, or tells the player that there is no free berth.</summary>
    public void FastBuy()
    {
        if (dataSlots?.GetFree() == null) ShowNoSlotCaption();
        else if (currentFastBuyUnit != null)
            SendToUI(Message.ItemShopBuy, ReferenceType.Units, currentFastBuyUnit.ReferenceId, true);
    }

    public void ShowNoSlotCaption()
    {
        var hasBin = DataTutorial is not { At: <= ButtonRemoveUnitMergeGames.LastStepWithout };
        noSlotsCaption.SetText(() => (hasBin ? "harbour_full" : "harbour_full_early").Translate());
        caption?.Stop();
        caption = StartRoutine(ShowCaption());
    }

    /// <summary>Shows the ship that suits the player now, and its price.</summary>
    public void UpdateInfo()
    {
        currentFastBuyUnit = levels?.CurrentFastBuyUnitId is { } id ? dataUnits?.GetItem<DataUnitMerge>(id) : null;
        if (currentFastBuyUnit?.Reference is not { } unit || Payer is not { } player) return;
        iconUnit.Picture = Resources.Load<Picture>(unit.GetIcon("button", "")) ?? iconUnit.Picture;
        level.Text = unit.Level.ToString();
        var cost = unit.GetPrice(player);
        price.SetText(() => cost.GetAmountString(player));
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
        dataUnits?.OnChangedCollection += UpdateInfo;
        GetDatas<DataResources>(ReferenceType.Resources)?.OnChangedCollection += UpdateInfo;
        GetDatas<DataPermanentBonuses>(ReferenceType.PermatentBonuses)?.OnChangedCollection += UpdateInfo;
        UpdateInfo();
    }

    IEnumerator<Wait> ShowCaption()
    {
        noSlotsCaptionPanel.Active = true;
        yield return Wait.Seconds(timeToShowNoSlotCaption);
        noSlotsCaptionPanel.Active = false;
    }
}
