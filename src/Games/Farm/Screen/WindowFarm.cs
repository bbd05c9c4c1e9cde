namespace Vrex.UI;

/// <summary>The base of the farm's windows: they have the farm at hand, and may stay as they are whatever the page.</summary>
public class WindowFarm : Window
{
    /// <summary>Neither shows nor hides with the pages.</summary>
    public bool permanent;

    protected DataFarm Farm => field ??= DataFarm.Current;

    public override void Reaction(Message message, object?[] parameters)
    {
        if (!permanent) base.Reaction(message, parameters);
    }

    /// <param name="more">Reaches the window of that page.</param>
    protected static void Request(Page page, params object?[] more) => SendToUI(Message.RequestPage, [page, .. more]);
}
