namespace Vrex.UI.FARM;

/// <summary>Lets a label tell the time that is left. It can be told every frame: the text is made once a second.</summary>
public sealed class Countdown(Label label, int periods)
{
    long seconds;
    string? shown;

    public void Show(double left)
    {
        var whole = (long)Math.Max(0, left);
        // The label may have been given another text meanwhile.
        if (whole == seconds && ReferenceEquals(shown, label.Text)) return;
        seconds = whole;
        label.SetText(Words);
        shown = label.Text;
    }

    string Words() => seconds.GetTimeString(periods, shortening: true).TrimEnd();
}
