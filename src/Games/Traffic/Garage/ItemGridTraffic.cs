namespace Vrex.UI.TRAFFIC;

/// <summary>Holds up to nine cards of one page of the garage.</summary>
public class ItemGridTraffic : UIBase, IUIItem
{
    public Transform cards = null!;
    public Label? title;

    /// <summary>These and the title take the colour of the page, or else the first one.</summary>
    public Image[] images = [];
    public Color[] pagesColor = [];

    public UIItemType ItemType => UIItemType.ItemGrid;

    public void Initialize(params object?[] parameters)
    {
        var page = parameters.Get<PageUnlock>(0);
        Object.Name = $"[{page}]{Object.Name}";
        title?.Text = $"label_{page}".ToLowerInvariant().Translate();
        if (pagesColor.Length == 0) return;
        var color = pagesColor[(int)page < pagesColor.Length ? (int)page : 0];
        title?.Color = color;
        foreach (var image in images) image.Color = color;
    }

    public void DestroySelf() => Object.Destroy();
}
