namespace Vrex;

/// <summary>Restarts the daily quests after each day, and keeps the weekly leaderboards up to date.</summary>
public class PeriodicReset : MonoBehaviourBase, ISubscriber
{
    /// <summary>Seconds between two updates of the leaderboards.</summary>
    public float standingsInterval = 10;

    public string Description { get => "[Calendar]"; set { } }

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.ProfileLoaded) Repeat(standingsInterval, UpdateStandings);
        if (message == Message.SetPage && parameters.Get<Page>(0) == Page.Base && Payer is { } payer)
            payer.GetDatas<DataQuests>(ReferenceType.Quests)?.Renew(payer);
    }

    protected override void OnCreated() => Object.SurviveScenes();
    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.UI, this);

    static void UpdateStandings() => Payer?.GetDatas<DataTops>(ReferenceType.Tops)?.UpdateStandings();
}
