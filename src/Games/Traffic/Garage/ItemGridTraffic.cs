namespace Vrex.UI.TRAFFIC;

/// <summary>Contains up to nine cards of one page of the garage.</summary>
public class ItemGridTraffic : UIBase, IUIItem
{
    const int Rows = 3;

    public Transform cards = null!;
    public Label? title;

    /// <summary>Images that get the colour of the page, as the title does.</summary>
    public Image[] images = [];

    /// <summary>Colours of the pages, in the order of <see cref="PageUnlock"/>. Pages without one use the first.</summary>
    public Color[] pagesColor = [];

    public UIItemType ItemType => UIItemType.ItemGrid;

    /// <summary>Sets up the title and colours. Parameter: the page of the garage.</summary>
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

    /// <summary>If there are no more than three cards, gives each the whole width and shows its name.</summary>
    public void SpreadIfFew()
    {
        if (cards.Children.Count > Rows || cards.Object.Get<Grid>() is not { } grid) return;
        grid.Columns = 1;
        grid.CellSize = grid.CellSize with { X = cards.Size.X };
        foreach (var card in cards.Children) card.Object.Get<ItemUnitTraffic>()?.ShowName();
    }

    public void DestroySelf() => Object.Destroy();
}
