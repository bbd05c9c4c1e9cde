namespace Vrex.CROWD;

/// <summary>Lets a match stand still while the player looks elsewhere or is asked whether to leave. Nobody else takes part who would have to wait.</summary>
public class Pace : DescribedBehaviour, ISubscriber
{
    bool isWatched = true;

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.SetPage) Update();
    }

    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.UI, this);
    protected override void OnDestroyed() => ExtensionsBase.RemoveSubscriber(StaticType.UI, this);

    protected override void OnFocus(bool focused)
    {
        isWatched = focused;
        Update();
    }

    void Update() => Clock.Scale = ActionServices.AIDispacther is AIDispatcherSingle { Started: true } && (!isWatched || UI?.CurrentPage == Page.ExitMenu) ? 0 : 1;
}
