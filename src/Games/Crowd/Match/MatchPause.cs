namespace Vrex.CROWD;

/// <summary>Pauses a match while the player is asked whether to leave.</summary>
public class MatchPause : MonoBehaviourBase
{
    protected override void OnFrame()
    {
        var isMatch = ActionServices.AIDispacther is AIDispatcherSingle { Started: true };
        Clock.IsPaused = isMatch && UI?.CurrentPage == Page.ExitMenu;
    }
}
