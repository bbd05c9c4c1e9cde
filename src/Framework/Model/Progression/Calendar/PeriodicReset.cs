namespace Vrex;

/// <summary>
/// Tells the UI hub when a new day begins while the game is running, for example after a night with the game open. Restarts
/// the daily quests, and keeps the weekly leaderboards up to date.
/// </summary>
public class PeriodicReset : MonoBehaviourBase, ISubscriber
{
    /// <summary>Seconds between two updates of the leaderboards.</summary>
    public float standingsInterval = 10;

    /// <summary>Day on which the game last ran a frame. Null until the profile is loaded.</summary>
    int? today;

    public string Description { get => $"[{nameof(PeriodicReset)}]"; set { } }

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.ProfileLoaded)
        {
            today = CalendarDay.Today;
            Repeat(standingsInterval, UpdateStandings);
        }
        if ((message == Message.NewDay || message == Message.SetPage && parameters.Get<Page>(0) == Page.Base) && Payer is { } payer)
            payer.GetDatas<DataQuests>(ReferenceType.Quests)?.Renew(payer);
    }

    protected override void OnCreated() => Object.SurviveScenes();
    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.UI, this);

    protected override void OnFrame()
    {
        if (today is not { } last || !CalendarDay.HasBegunSince(last)) return;
        today = CalendarDay.Today;
        SendToUI(Message.NewDay);
    }

    static void UpdateStandings() => Payer?.GetDatas<DataTops>(ReferenceType.Tops)?.UpdateStandings();
}
