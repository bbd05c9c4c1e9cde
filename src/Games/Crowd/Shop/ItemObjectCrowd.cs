namespace Vrex.UI;

/// <summary>A skin or effect in the shop's list.</summary>
public class ItemObjectCrowd : ItemCrowd
{
    public Image skinIcon = null!;
    public Toggle skinToggle = null!;

    /// <summary>Mark on the selected item.</summary>
    public SceneObject usedSkinCheckIcon = null!;

    /// <summary>Background of an item that the player doesn't own.</summary>
    public SceneObject? lockedBG;

    /// <summary>Mark on an item that the player doesn't own.</summary>
    public SceneObject? shoreImagePlacer;

    /// <summary>Mark on a newly unlocked item.</summary>
    public SceneObject? warningMarker;

    /// <summary>Colours of the tile for each rarity.</summary>
    public ColorSet[] colors = [];

    public Image? back, gradient;
    public Transform pricePlacement = null!;

    DataObjectCrowd? data;
    IUIItem? priceView;

    public override UIItemType ItemType => UIItemType.ItemObject;

    /// <summary>Parameters: the skin or effect, and the toggle group of the shop.</summary>
    public override void Initialize(params object?[] parameters)
    {
        data = parameters.Get<DataObjectCrowd>(0)!;
        Object.Name = data.ReferenceId;
        skinToggle.Group = parameters.Get<ToggleGroup>(0);
        data.OnChangedItem += UpdateData;
        data.DataPurchase?.OnChangedItem += UpdateData;
        UpdateData();
    }

    public void OnItemClick() => Select(forEnter: false);

    /// <summary>Selects the item in the shop's list.</summary>
    /// <param name="forEnter">Whether the shop selects it on opening. The item then stays marked as new.</param>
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
}

/// <summary>The colours of a tile for one rarity.</summary>
public class ColorSet
{
    /// <summary>Text key of the rarity's name.</summary>
    public string type = "";

    /// <summary>Colours of the tile's gradient and of its background.</summary>
    public Color gradient, back;

    /// <summary>Colours a tile for a rarity. An unknown rarity gets the first set.</summary>
    public static void Paint(ColorSet[] sets, string? type, Image? back, Image? gradient)
    {
        if ((Array.FindLast(sets, set => set.type == type) ?? sets.FirstOrDefault()) is not { } found) return;
        back?.Color = found.back;
        gradient?.Color = found.gradient;
    }
}
