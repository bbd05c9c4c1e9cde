namespace Vrex;

/// <summary>Shows the current special day, with its rules and remaining time, and below it the leaderboards with their prizes.</summary>
public class WindowEventCrowd : WindowTournament
{
    public Label? eventCaption, eventDescription;
    public Label eventTimeLeft = null!;
    public Image? eventIcon;

    DataGameEvent? day;

    public void UpdateTimer() => eventTimeLeft.SetText(() => Math.Max(day?.TimeLeft ?? 0, 0).ToTimeFull());

    public void UpdateData()
    {
        if (day?.Reference is not { } record) return;
        eventCaption?.Text = record.Name.Translate();
        eventDescription?.Text = record.descriptionKey.Translate();
        eventIcon?.Show(record.Icon);
    }

    protected override void AfterShow(object?[] parameters)
    {
        day = parameters.Get<DataGameEvent>(0);
        if (day is not { IsActual: true }) return;
        base.AfterShow(parameters);
        UpdateData();
        this.EverySecond(UpdateTimer);
        day.SetInformed(true);
    }

    /// <summary>
    /// Closes the window once the special day is over. Never closes it while its page is still being opened, because that would leave an
    /// empty screen.
    /// </summary>
    protected override void OnFrame()
    {
        if (day is { IsActual: true }) base.OnFrame();
        else Close(-1);
    }
}

/// <summary>Menu button for the current special day. Removes itself when the day is over.</summary>
public class ItemEventCrowd : ItemCrowd
{
    public Image? icon, bg;
    public Label? timeLeftText, eventName;

    DataGameEvent? day;
    Routine? countdown;

    public override UIItemType ItemType => UIItemType.ItemEvent;

    /// <summary>Sets up the button. Parameter: the special day.</summary>
    public override void Initialize(params object?[] parameters) => Init(parameters.Get<DataGameEvent>(0));

    public void Init(DataGameEvent? current)
    {
        day = current;
        if (day?.Reference is not { } record) return;
        icon?.Show(record.Icon);
        eventName?.Text = record.Name.Translate();
        Transform.SiblingIndex = 0;
        StopUpdate();
        countdown = this.EverySecond(UpdateTimer);
    }

    public void UpdateTimer()
    {
        if (day is { IsActual: true }) timeLeftText?.SetText(() => Math.Max(day.TimeLeft, 0).ToTimeFull());
        else DestroySelf();
    }

    public void StopUpdate() => countdown?.Stop();
    public void OpenEventWindow() => SendToUI(Message.RequestPage, Page.Event, UI!.CurrentPage, day);
}
