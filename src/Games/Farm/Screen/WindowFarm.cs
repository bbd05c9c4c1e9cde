namespace Vrex.UI;

/// <summary>Base of the farm's windows, with quick access to the farm's data.</summary>
public class WindowFarm : Window
{
    /// <summary>Whether the window ignores page changes, so that they neither show nor hide it.</summary>
    public bool permanent;

    /// <summary>Whether no window covers the garden.</summary>
    public static bool IsGardenInView => UI?.CurrentPage is Page.Base or Page.Sun or Page.Plant or Page.Harvest;

    protected DataFarm Farm => field ??= DataFarm.Current;

    public override void Reaction(Message message, object?[] parameters)
    {
        if (!permanent) base.Reaction(message, parameters);
    }
}
