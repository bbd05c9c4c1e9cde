namespace Vrex.UI;

/// <summary>A skin or an effect in its shop.</summary>
public class ItemObjectCrowd : ItemCrowd
{
    public Image skinIcon = null!;
    public Toggle skinToggle = null!;

    /// <summary>Shown while it is worn; while the player does not have it; and while it is new.</summary>
    public SceneObject usedSkinCheckIcon = null!;
    public SceneObject? lockedBG, shoreImagePlacer, warningMarker;
    public ColorSet[] colors = [];
    public Image? back, gradient;
    public Transform pricePlacement = null!;

    DataObjectCrowd? data;
    IUIItem? priceView;

    public override UIItemType ItemType => UIItemType.ItemObject;

    /// <summary>Takes the skin or effect, and the group of the shop's toggles.</summary>
    public override void Initialize(params object?[] parameters)
    {
        data = parameters.Get<DataObjectCrowd>(0)!;
        Object.Name = data.ReferenceId;
        skinToggle.Group = parameters.Get<ToggleGroup>(0);
        data.OnChangedItem += UpdateData;
        data.DataPurchase?.OnChangedItem += UpdateData;
        UpdateData();
    }

    /// <summary>By the player's hand.</summary>
    public void OnItemClick() => Select(forEnter: false);

    /// <param name="forEnter">The shop picks it as it opens, and then it stays new.</param>
    public void Select(bool forEnter)
    {
        skinToggle.Checked = true;
        SendToUI(Message.ItemClick, data, data!.Reference!.Type);
        if (!forEnter) data.FirstTimeAvailable = false;
        UpdateData();
    }

    public void UpdateData()
    {
        if (data is not { Reference: { } record }) return;
        var isMissing = !data.Available(Payer!);
        usedSkinCheckIcon.Active = data.IsCurrent;
        lockedBG?.Active = isMissing;
        shoreImagePlacer?.Active = isMissing;
        warningMarker?.Active = !data.Bought && data.FirstTimeAvailable;
        ColorSet.Paint(colors, record.TypeUnit, back, gradient);
        skinIcon.Show(record.Icon);
        priceView?.DestroySelf();
        priceView = isMissing && record.CanBuy ? UIItemType.ItemPriceView.Create(pricePlacement, record.Price) : null;
    }

    protected override void OnDestroyed()
    {
        data?.OnChangedItem -= UpdateData;
        data?.DataPurchase?.OnChangedItem -= UpdateData;
    }
}

/// <summary>The colours of a tile for one rarity.</summary>
public class ColorSet
{
    public string type = "";
    public Color gradient, back;

    /// <summary>A rarity without a set of its own takes the first.</summary>
    public static void Paint(ColorSet[] sets, string? type, Image? back, Image? gradient)
    {
        if ((Array.FindLast(sets, set => set.type == type) ?? sets.FirstOrDefault()) is not { } found) return;
        back?.Color = found.back;
        gradient?.Color = found.gradient;
    }
}
