namespace Vrex;

/// <summary>A tab of the weapon shop.</summary>
public class WindowTabs : UISender, IShopTabs
{
    public ItemShopType ItemType { get; set; }

    /// <summary>Colour of the tab while it is selected.</summary>
    public Color selectionColor = new(1, 235 / 255f, 4 / 255f);

    /// <summary>Colour of the tab while it is not selected.</summary>
    public Color baseColor = new(0, 0, 1);
    public Image? bodyImage;

    Button? tabButton;

    public override string Description
    {
        get => $"[Window tabs] {Object.Name}";
        set { }
    }

    public void OnClick()
    {
        Log.Info($"[Window tab] {Object.Name} clicked!");
        Event(Message.TabShopSelect, this, ItemType);
    }

    public void Open() => Paint(selectionColor);
    public void Collapse() => Paint(baseColor);
    public void Show(bool showFlag) => Object.Active = showFlag;

    public void SetEnabled(bool state)
    {
        if (tabButton != null) tabButton.Interactable = state;
    }

    protected override void Init() => tabButton = Get<Button>();

    protected override void OnFirstFrame()
    {
        if (UI is { } hub) AddSubscriber(hub);
        tabButton?.Clicked.Add(OnClick);
    }

    void Paint(Color color)
    {
        if (bodyImage != null) bodyImage.Color = color;
    }
}

/// <summary>A tab of the weapon shop.</summary>
public interface IShopTabs
{
    /// <summary>Shows the tab as not selected.</summary>
    void Collapse();

    /// <summary>Shows the tab as selected.</summary>
    void Open();
    void Show(bool showFlag);
    void SetEnabled(bool state);

    /// <summary>Kind of items that the tab stands for.</summary>
    ItemShopType ItemType { get; }
}

/// <summary>The kinds of items in the weapon shop.</summary>
public enum ItemShopType
{
    ItemEmpty = 0,
    ItemPrimary = 1,
    ItemSecondary = 2,
    ItemConsumable = 3,
    ItemHelmet = 4,
    ItemVest = 5,
    ItemTurret = 6,
    ItemGrenade = 7,
    ItemBags = 8,
    ItemJacket = 9,
    ItemGloves = 10,
    ItemGlasses = 11,
    ItemHead = 12,
    ItemNeck = 13,
    ItemPants = 14,
    ItemBoots = 15,
}
