namespace Vrex.UI.FARM;

/// <summary>Says how many cards of the collection have reached one level.</summary>
public class ItemCropsLevel : UIBase, IUIItemRect
{
    public Label value = null!, text = null!;
    public Image icon = null!;

    public UIItemType ItemType => UIItemType.ItemCropsLevel;

    /// <summary>Takes the level, and the count as a text.</summary>
    public void Initialize(params object?[] parameters)
    {
        var level = parameters.Int();
        value.Text = parameters.Str()!;
        text.Text = $"crops_level_{level}".Translate();
        icon.Picture = Resources.Load<Picture>(DataFarm.Current.Plants.Reference.plantLevelsIcons[level]);
    }

    public void DestroySelf() => Object.Destroy();
}
