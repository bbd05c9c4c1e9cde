namespace Vrex;

/// <summary>Icon of a boost with a short text.</summary>
public class ItemBoostIconMergeGames : UIBase, IUIItem
{
    public Image? icon;
    public Label? boostInfoText;

    public UIItemType ItemType => UIItemType.ItemBoostIcon;
    public BoostIconType Type { get; private set; }
    public int ID { get; set; } = -1;

    /// <summary>Sets up the icon. Parameters: path of the picture, key of the text, <see cref="ID"/> and <see cref="Type"/>.</summary>
    public void Initialize(params object?[] parameters)
    {
        icon?.Picture = Resources.Load<Picture>(parameters.Get<string>(0) ?? "") ?? icon.Picture;
        boostInfoText?.Text = (parameters.Get<string>(1) ?? "").Translate();
        ID = parameters.Int();
        Type = parameters.Get<BoostIconType>(0);
    }

    public void DestroySelf() => Object.Destroy();
}

/// <summary>Types of boosts that an icon can stand for.</summary>
public enum BoostIconType
{
    None = 0,
    TimeLap = 1,
    TimeMoney = 2,
}
