namespace Vrex.CROWD;

/// <summary>Pauses a match while the player is asked whether to leave.</summary>
public class MatchPause : MonoBehaviourBase
{
    protected override void OnFrame() => Clock.IsPaused = ActionServices.AIDispacther is AIDispatcherSingle { Started: true } && UI?.CurrentPage == Page.ExitMenu;
}
