namespace Vrex;

/// <summary>The icon of a boost, with a word about it.</summary>
public class ItemBoostIconMergeGames : UIBase, IUIItem
{
    public Image? icon;
    public Label? boostInfoText;

    public UIItemType ItemType => UIItemType.ItemBoostIcon;
    public BoostIconType Type { get; private set; }
    public int ID { get; set; } = -1;

    /// <summary>Takes the path of the picture, the key of the text, the number and the type.</summary>
    public void Initialize(params object?[] parameters)
    {
        icon?.Picture = Resources.Load<Picture>(parameters.Get<string>(0) ?? "") ?? icon.Picture;
        boostInfoText?.Text = (parameters.Get<string>(1) ?? "").Translate();
        ID = parameters.Int();
        Type = parameters.Get<BoostIconType>(0);
    }

    public void DestroySelf() => Object.Destroy();
}

/// <summary>What a boost icon stands for.</summary>
public enum BoostIconType
{
    None = 0,
    TimeLap = 1,
    TimeMoney = 2,
}
