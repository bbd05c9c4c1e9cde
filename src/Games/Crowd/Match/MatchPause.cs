namespace Vrex.CROWD;

/// <summary>Pauses a match while the window has no focus or the player is asked whether to leave.</summary>
public class MatchPause : MonoBehaviourBase
{
    bool isWatched = true;

    protected override void OnFocus(bool focused) => isWatched = focused;

    protected override void OnFrame() =>
        Clock.IsPaused = ActionServices.AIDispacther is AIDispatcherSingle { Started: true } && (!isWatched || UI?.CurrentPage == Page.ExitMenu);
}
