namespace Vrex;

/// <summary>Updates the leaderboards when the player returns to the base page, and announces changes of his places.</summary>
public class LeaderboardNotifier : MonoBehaviourBase, ISubscriber
{
    public string Description { get => $"[{nameof(LeaderboardNotifier)}]"; set { } }

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.SetPage && parameters.Get<Page>(0) == Page.Base) Payer?.GetDatas<DataTops>(ReferenceType.Tops)?.CheckTops();
    }

    protected override void OnCreated() => Object.SurviveScenes();
    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.UI, this);
}
