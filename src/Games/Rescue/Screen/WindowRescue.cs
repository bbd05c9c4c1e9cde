namespace Vrex.UI.RESQUE;

/// <summary>Base of the rescue game's windows. They can update themselves when saved data changes.</summary>
public abstract class WindowRescue : Window
{
    const float PulseSize = 1.3f, PulseTime = 0.05f;

    /// <summary>Returns an amount as the player reads it.</summary>
    protected static string Text(double? amount) => (amount ?? 0).ToFormatNumber();

    /// <summary>Lets a label grow and shrink once.</summary>
    protected static void Pulse(Label label) => label.Transform.TweenScale(null, Vector3.One, new(PulseSize), PulseTime, TweenMode.PingPong, 1);

    /// <summary>Calls a method of the window at every change of a saved item. Returns the item.</summary>
    protected static T? Watch<T>(T? item, Action refresh) where T : Data
    {
        item?.OnChangedItem += refresh;
        return item;
    }
}

/// <summary>Window for a leaderboard. Its template determines the content.</summary>
public class WindowTopRescue : Window
{
    /// <summary>Parent of the leaderboard's rows.</summary>
    public Transform? placer;
}
