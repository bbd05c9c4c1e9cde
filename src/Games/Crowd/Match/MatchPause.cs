namespace Vrex.CROWD;

/// <summary>Lets a match stand still while the player looks elsewhere or is asked whether to leave. Nobody else takes part who would have to wait.</summary>
public class MatchPause : MonoBehaviourBase
{
    bool isWatched = true;

    protected override void OnFocus(bool focused) => isWatched = focused;

    protected override void OnFrame() =>
        Clock.Scale = ActionServices.AIDispacther is AIDispatcherSingle { Started: true } && (!isWatched || UI?.CurrentPage == Page.ExitMenu) ? 0 : 1;
}
