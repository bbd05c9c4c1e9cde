namespace Vrex.CROWD;

/// <summary>Counts down the time of a match and shows a notice when little is left.</summary>
public class MatchTimer : MonoBehaviourGangs
{
    /// <summary>Number of last seconds that each have their own notice and sound.</summary>
    const int Countdown = 3;

    /// <summary>Text colours of the notices, for the last half minute and for the last seconds.</summary>
    static readonly Color soon = new(1, 0.9f, 0.3f, 1), now = new(1, 0.3f, 0.3f, 1);

    /// <summary>Length of a match in seconds.</summary>
    public int timer = 120;

    /// <summary>Sounds for 1, 2 and 3 seconds left, followed by the one for earlier notices.</summary>
    public int[] timeSounds = [];

    /// <summary>Special day with longer matches.</summary>
    public GameEventProcessor? timeEventProcessor;

    Routine? countdown;

    /// <summary>Length in seconds of a match that starts now. A special day may change it.</summary>
    public int MatchSeconds => (int)(timeEventProcessor?.ValueOf(SettingName.LifeTime) ?? timer);

    /// <summary>Starts the countdown.</summary>
    /// <param name="onTimeUp">Called once when time is up, unless the timer is stopped before.</param>
    public void Begin(Action onTimeUp) => countdown = StartRoutine(CountDown(onTimeUp));
    public void Stop() => countdown?.Stop();

    IEnumerator<Wait> CountDown(Action onTimeUp)
    {
        for (var left = MatchSeconds; left > 0;)
        {
            yield return Wait.Seconds(1);
            Announce(--left);
            SendToUI(Message.Timer, left);
        }
        onTimeUp();
    }

    void Announce(int left)
    {
        if (timeSounds.Length == 0) return;
        if (left is 60 or 30 or 10) Show(left, left > 30 ? Color.White : soon, timeSounds[Math.Min(timeSounds.Length - 1, Countdown)]);
        else if (left is > 0 and <= Countdown) Show(left, now, Sounds?.Play(timeSounds[Math.Min(timeSounds.Length, left) - 1]));
    }

    static void Show(int left, Color color, object? sound) =>
        ShowNotice(Page.TimeInformer, $"{left}\n{"label_sec".Translate()}", color, NoticeSeconds, sound);
}
