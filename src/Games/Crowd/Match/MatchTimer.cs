namespace Vrex.CROWD;

/// <summary>Counts a match down, and announces when little of it is left.</summary>
public class MatchTimer : MonoBehaviourGangs
{
    /// <summary>The last seconds, each of which has a sound of its own.</summary>
    const int Countdown = 3;

    /// <summary>The colours of the time, when the end is near and when it has come.</summary>
    static readonly Color soon = new(1, 0.9f, 0.3f, 1), now = new(1, 0.3f, 0.3f, 1);

    /// <summary>Seconds of a match.</summary>
    public int timer = 120;

    /// <summary>For the last second, the last but one, the last but two, and for the notices before.</summary>
    public int[] timeSounds = [];

    /// <summary>The day with longer matches.</summary>
    public GameEventProcessor? timeEventProcessor;

    Routine? countdown;

    /// <summary>Of a match that begins now.</summary>
    public int MatchSeconds => (int)(timeEventProcessor?.ValueOf(SettingName.LifeTime) ?? timer);

    /// <param name="onTimeUp">Comes once, unless it is stopped before.</param>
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
