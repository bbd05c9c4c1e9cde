namespace Vrex.CROWD;

/// <summary>Pauses a match while the player is asked whether to leave, and without the focus also while a notice is shown.</summary>
public class MatchPause : MonoBehaviourBase
{
    protected override void OnFrame()
    {
        var isMatch = ActionServices.AIDispacther is AIDispatcherSingle { Started: true };
        Clock.IsPaused = isMatch && UI?.CurrentPage == Page.ExitMenu;
        Clock.PausesWithoutFocus |= isMatch;
    }
}
