using System.Globalization;

namespace Vrex.UI.RESQUE;

/// <summary>After a hit. Where the run asks for it, a revive is offered for some seconds.</summary>
public class WindowFailRescue : WindowEndRescue
{
    public Button buttonRestart = null!, buttonRevive = null!;
    public Transform reviveButtonPlacer = null!;
    public Label reviveTimeText = null!;
    public float timeForRevive = 9;

    Routine? countdown;

    public void OnRestartClick() => ToMenu(Page.Base);

    /// <summary>A hit animal cannot be brought back, which is why no level sets the distance that would offer it.</summary>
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
