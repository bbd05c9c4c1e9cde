namespace Vrex;

/// <summary>Tells the player of the leaderboard on the way back to the base page.</summary>
public class LeaderboardNotifier : MonoBehaviourBase, ISubscriber
{
    public string Description { get => "[TopNews]"; set { } }

    public void Reaction(Message message, object?[] parameters)
    {
        if (message != Message.SetPage || parameters.Get<Page>(0) != Page.Base || Payer?.GetDatas<DataTops>(ReferenceType.Tops) is not { } tops) return;
        // The members are not saved: at the start there are none yet.
        tops.UpdateStandings();
        tops.CheckTops();
    }

    protected override void OnCreated() => Object.SurviveScenes();
    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.UI, this);
}
