using System.Globalization;

namespace Vrex.UI.RESQUE;

/// <summary>What the windows of this game share: they follow the player's items.</summary>
public abstract class WindowRescue : Window
{
    const float PulseSize = 1.3f, PulseTime = 0.05f;

    readonly List<(Data Item, Action Refresh)> watched = [];

    protected static string Text(Data? item) => (item?.AmountValue ?? 0).ToString(CultureInfo.InvariantCulture);

    protected static void Pulse(Label label) => label.Transform.TweenScale(null, Vector3.One, new(PulseSize), PulseTime, TweenMode.PingPong, 1);

    /// <summary>Refreshes at every change of the item, for as long as the window exists.</summary>
    protected T? Watch<T>(T? item, Action refresh) where T : Data
    {
        if (item == null) return null;
        item.OnChangedItem += refresh;
        watched.Add((item, refresh));
        return item;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        foreach (var (item, refresh) in watched) item.OnChangedItem -= refresh;
    }
}

/// <summary>A window for a list of the best. What it shows, and when, is up to its template.</summary>
public class WindowTopRescue : Window
{
    public Transform? placer;
}
