namespace Vrex.UI.FARM;

/// <summary>Shows a remaining time on a label. Can be called every frame, since the text is only made anew once per second.</summary>
/// <param name="label">Label that shows the time.</param>
/// <param name="periods">Highest number of time units to show, such as 2 for hours and minutes.</param>
public sealed class Countdown(Label label, int periods)
{
    /// <summary>Shown time in whole seconds.</summary>
    long seconds;

    /// <summary>Text that was last written to the label.</summary>
    string? shown;

    /// <summary>Shows the remaining time.</summary>
    /// <param name="left">Seconds left. Values below 0 count as 0.</param>
    public void Show(double left)
    {
        var whole = (long)Math.Max(0, left);
        // The label may have got another text meanwhile.
        if (whole == seconds && ReferenceEquals(shown, label.Text)) return;
        seconds = whole;
        label.SetText(Words);
        shown = label.Text;
    }

    string Words() => seconds.GetTimeString(periods, shortening: true).TrimEnd();
}
