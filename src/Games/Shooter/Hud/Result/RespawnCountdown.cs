namespace Vrex.UI;

/// <summary>Shows the seconds until the defeated player returns, on his button. In matches without respawning, the button lets him watch instead.</summary>
public class RespawnCountdown : UIBase
{
    public Button button = null!;
    public Label label = null!;

    /// <summary>Text beside the key for watching. Hidden while the button says the same.</summary>
    public SceneObject? watchKeyText;

    protected override void OnEnabled()
    {
        button.Interactable = HudExtensions.GetFromPlayer<HitPointsSystem>() is { CanRespawn: false };
        watchKeyText?.Active = !button.Interactable;
        if (button.Interactable) label.Text = "board_watch".Translate();
        else StartRoutine(CountDown());
    }

    IEnumerator<Wait> CountDown()
    {
        for (var left = (int)HitPointsSystem.RespawnSeconds; left > 0; left--)
        {
            var seconds = left;
            label.SetText(() => "board_respawn".Translate(seconds));
            yield return Wait.Seconds(1);
        }
    }
}
