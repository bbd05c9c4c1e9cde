namespace Vrex;

/// <summary>A row of the board.</summary>
public class ItemSlotsRowMergeGames : UIBase, IUIItem
{
    public DrawingLayer canvas = null!;

    public UIItemType ItemType => UIItemType.ItemSlotsRow;
    public int CanvasLayer => canvas.Level;

    public void Initialize(params object?[] parameters)
    {
        canvas.Level = parameters.Int();
        Object.Name = $"Row[{canvas.Level}]";
    }

    public void DestroySelf() => Object.Destroy();
}
