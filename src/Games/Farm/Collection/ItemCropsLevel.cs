namespace Vrex.UI.FARM;

/// <summary>Badge in the collection that shows how many plants have reached a level.</summary>
public class ItemCropsLevel : UIBase, IUIItemRect
{
    /// <summary>Number of plants that have reached the level.</summary>
    public Label value = null!;

    /// <summary>Name of the level.</summary>
    public Label text = null!;
    public Image icon = null!;

    public UIItemType ItemType => UIItemType.ItemCropsLevel;

    /// <summary>Sets up the badge. Parameters: the level, and the number of plants as text.</summary>
    public void Initialize(params object?[] parameters)
    {
        var level = parameters.Int();
        value.Text = parameters.Str()!;
        text.Text = $"crops_level_{level}".Translate();
        icon.Picture = Resources.Load<Picture>(DataFarm.Current.Plants.Reference.plantLevelsIcons[level]);
    }

    public void DestroySelf() => Object.Destroy();
}
