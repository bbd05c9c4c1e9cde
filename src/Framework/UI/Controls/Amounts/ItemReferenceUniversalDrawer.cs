namespace Vrex;

/// <summary>Shows the icon and amount of one of the player's items, and updates them when the item changes.</summary>
public class ItemReferenceUniversalDrawer : UIBase
{
    /// <summary>Reference to the item to show.</summary>
    public ReferenceGetter? getter;
    public Image? icon;
    public Label? text;

    /// <summary>Whether the amount is the key of a text to be translated.</summary>
    public bool needTranslate;

    Data? data;

    protected override void OnFirstFrame()
    {
        data = getter?.GetData<Data>();
        if (data == null) return;
        data.OnChangedItem += OnUpdateData;
        OnUpdateData();
    }

    void OnUpdateData()
    {
        if (icon != null) icon.Picture = Resources.Load<Picture>(getter!.GetRef<ReferenceIcon>()?.Icon ?? "");
        if (text != null) text.Text = needTranslate ? data!.AmountString.Translate() : data!.AmountString;
    }
}
