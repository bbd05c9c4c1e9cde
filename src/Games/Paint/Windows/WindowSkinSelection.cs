namespace Vrex.UI;

/// <summary>Lets the player choose a skin for the ball.</summary>
public class WindowSkinSelection : Window
{
    const int MostSkins = 6;

    public ItemSkinSplat[] items = [];

    public DataUnitsSplat Units => field ??= GetDatas<DataUnitsSplat>(ReferenceType.Units)!;

    /// <summary>Fills the window while the game loads, so that the pictures are ready when it is first opened.</summary>
    protected override void Initialize()
    {
        ShowSkins();
        base.Initialize();
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        ShowSkins();
        Units.OnChangedCollection += ShowSkins;
    }

    protected override void Unsubscribe() => Units.OnChangedCollection -= ShowSkins;

    void ShowSkins()
    {
        foreach (var (tile, skin) in items.Zip(Units.Items.Take(MostSkins))) tile.Initialize(skin);
    }
}

/// <summary>A skin with its picture and name. A click selects it.</summary>
public class ItemSkinSplat : UIBase, IUIItem
{
    public Label title = null!;
    public Image icon = null!;
    public Button? button;

    /// <summary>Mark that is shown on the selected skin.</summary>
    public SceneObject? wornMark;

    /// <summary>Plays a short animation when the skin is selected.</summary>
    public Animator? animator;

    DataUnitSplat? skin;

    public UIItemType ItemType => UIItemType.ItemObject;

    /// <summary>Sets up the item. Parameter: the skin.</summary>
    public void Initialize(params object?[] parameters)
    {
        skin = parameters.Get<DataUnitSplat>(0);
        if (skin?.Reference is not { } record) return;
        title.Text = record.Name.Translate();
        icon.Picture = Resources.Load<Picture>(record.Icon) ?? icon.Picture;
        wornMark?.Active = skin == DataUnitsSplat.Worn;
    }

    public void DestroySelf() => Object.Destroy();

    protected override void Init() => pressEffect.Wire(button, Wear);

    void Wear()
    {
        if (skin is not { IsOwn: true, DataCollection: DataUnitsSplat skins }) return;
        skins.Current = skin;
        animator?.Play("chosen");
    }
}
