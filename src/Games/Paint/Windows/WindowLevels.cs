using System.Globalization;

namespace Vrex.UI.SPLAT;

/// <summary>The list of all levels.</summary>
public class WindowLevels : WindowCollection
{
    /// <summary>Creates the list while the game loads, so that the window opens quickly the first time.</summary>
    protected override void Initialize()
    {
        UpdateAll();
        base.Initialize();
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        UpdateAll();
    }
}

/// <summary>A level in the list. A click makes it the current one.</summary>
public class ItemLevelSplat : UIBase, IUIItem
{
    public Label text = null!;
    public Button button = null!;

    /// <summary>Checked if the level was finished.</summary>
    public Toggle toggle = null!;

    /// <summary>Mark that is shown on the current level.</summary>
    public SceneObject? currentMark;

    DataLevel? level;

    public UIItemType ItemType => UIItemType.ItemLevel;

    static DataLevels Levels => GetDatas<DataLevels>(ReferenceType.Scenes)!;

    /// <summary>Sets up the item. Parameter: the level. Later calls need none and only refresh the item.</summary>
    public void Initialize(params object?[] parameters)
    {
        level ??= parameters.Get<DataLevel>(0);
        if (level == null) return;
        Object.Name = level.ReferenceId;
        text.Text = (level.Reference!.Order + 1).ToString(CultureInfo.InvariantCulture);
        toggle.Checked = level.Completed;
        currentMark?.Active = level == Levels.CurrentLevel;
    }

    public void DestroySelf() => Object.Destroy();

    protected override void Init() => pressEffect.Wire(button, Choose);

    void Choose()
    {
        Levels.Current = level!.Reference!.Order;
        GameControllerSplat.Instance?.StartGame();
        SendToUI(Message.RequestPage, Page.Base);
    }
}
