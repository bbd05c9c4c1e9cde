namespace Vrex.HERO;

/// <summary>Panel for developers to jump to any stage. Hidden from players.</summary>
public class PanelDevelopment : UIBase
{
    public Button? openDevPanelButton;
    public SceneObject devContent = null!;
    public Transform levelsElementsPlacer = null!;

    List<IUIItem> levels = [];

    public void UpdateData() => UpdateLevels();

    /// <summary>Fills the list of stages.</summary>
    public void UpdateLevels()
    {
        foreach (var level in levels) level.DestroySelf();
        levels = Stages.Items.ConvertAll(stage => UIItemType.ItemDevLevel.Create(levelsElementsPlacer, stage)!);
    }

    public void OnOpenClick() => devContent.Active = !devContent.Active;

    protected override void OnFirstFrame()
    {
        var isDevMode = HeroServices.GameController is { DevMode: true };
        openDevPanelButton?.Object.Active = isDevMode;
        devContent.Active = false;
        if (!isDevMode) return;
        pressEffect.Wire(openDevPanelButton, OnOpenClick);
        UpdateLevels();
    }
}

/// <summary>A stage in the developers' list.</summary>
public class ItemDevLevel : UIBase, IUIItem
{
    public Label? levelName;
    public Button? button;

    DataStageHero? stage;

    public UIItemType ItemType => UIItemType.ItemDevLevel;

    /// <summary>Sets up the item. Parameter: the stage.</summary>
    public void Initialize(params object?[] parameters)
    {
        stage = parameters.Get<DataStageHero>(0);
        UpdateData();
    }

    public void UpdateData()
    {
        if (stage?.Reference is { } record) levelName?.SetText(() => $"[{record.Order}] {record.Name.Translate()}");
    }

    public void DestroySelf() => Object.Destroy();

    public void OnButtonClick()
    {
        Stages.Current = stage;
        SendToUI(Message.Reload);
    }

    protected override void Init() => pressEffect.Wire(button, OnButtonClick);
}
