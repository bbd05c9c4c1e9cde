namespace Vrex.UI;

/// <summary>The balls to choose from.</summary>
public class WindowSkinSelection : Window
{
    const int MostSkins = 6;

    public ItemSkinSplat[] items = [];

    public DataUnitsSplat Units => field ??= GetDatas<DataUnitsSplat>(ReferenceType.Units)!;

    /// <summary>The balls' pictures are read while the game loads, and not at the first opening.</summary>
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

/// <summary>A ball with its name. A click puts it on.</summary>
public class ItemSkinSplat : UIBase, IUIItem
{
    public Label title = null!;
    public Image icon = null!;
    public Button? button;

    /// <summary>Shows on the ball that is worn.</summary>
    public SceneObject? wornMark;

    /// <summary>Hops when the ball is chosen.</summary>
    public Animator? animator;

    DataUnitSplat? skin;

    public UIItemType ItemType => UIItemType.ItemObject;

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
