using System.Globalization;

namespace Vrex.UI.RESQUE;

/// <summary>Window after a hit. May offer a revive for some seconds.</summary>
public class WindowFailRescue : WindowEndRescue
{
    public Button buttonRestart = null!, buttonRevive = null!;

    /// <summary>Part with the revive button. Hidden if no revive is offered.</summary>
    public Transform reviveButtonPlacer = null!;

    public Label reviveTimeText = null!;

    /// <summary>Seconds for which a revive is offered.</summary>
    public float timeForRevive = 9;

    Routine? countdown;

    public void OnRestartClick() => ToMenu(Page.Base);

    /// <summary>Does nothing, as reviving is not supported. The button never shows, since no animal has a <see cref="UnitResque.fullDistance"/>.</summary>
    public void OnReviveClick() { }

    protected override void Init()
    {
        pressEffect.Wire(buttonRestart, OnRestartClick);
        pressEffect.Wire(buttonRevive, OnReviveClick);
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        if (parameters.OfType<float>().Any()) ShowScores();
        reviveButtonPlacer.Object.Active = parameters.Get<bool>(0);
        countdown?.Stop();
        countdown = StartRoutine(CountDown());
    }

    IEnumerator<Wait> CountDown()
    {
        for (var left = timeForRevive; left >= 0; left--)
        {
            reviveTimeText.Text = left.ToString(CultureInfo.InvariantCulture);
            yield return Wait.Seconds(1);
        }
        reviveButtonPlacer.Object.Active = false;
    }
}
