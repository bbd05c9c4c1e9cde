using System.Globalization;

namespace Vrex.UI.RESQUE;

/// <summary>After a hit. Where the run asks for it, a revive is offered for some seconds.</summary>
public class WindowFailRescue : WindowEndRescue
{
    public Button buttonRestart = null!;
    public Transform? reviveButtonPlacer;
    public Label? reviveTimeText;
    public float timeForRevive = 9;

    Routine? countdown;

    public void OnRestartClick() => ToMenu(Page.Base);

    protected override void Init() => pressing.Wire(buttonRestart, OnRestartClick);

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        if (parameters.OfType<float>().Any()) ShowScores();
        reviveButtonPlacer?.Object.Active = parameters.Get<bool>(0);
        countdown?.Stop();
        countdown = StartRoutine(CountDown());
    }

    IEnumerator<Wait> CountDown()
    {
        for (var left = timeForRevive; left >= 0; left--)
        {
            reviveTimeText?.Text = left.ToString(CultureInfo.InvariantCulture);
            yield return Wait.Seconds(1);
        }
        reviveButtonPlacer?.Object.Active = false;
    }
}
