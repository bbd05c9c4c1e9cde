namespace Vrex;

/// <summary>Label with the remaining time of a boost. While the boost is off, the label shows its original text.</summary>
public class UIBonusTimer : UIBase
{
    public string bonusId = "timeBonuses.speedboost";
    public Label textTimer = null!;

    DataTimeBonus? dataTimeBonus;
    Routine? timerRoutine;

    /// <summary>Key of the label's original text.</summary>
    string label = "";

    protected override void OnFirstFrame()
    {
        label = textTimer.Text;
        dataTimeBonus = GetData<DataTimeBonus>(ReferenceType.TimeBonuses, bonusId);
        if (dataTimeBonus == null)
        {
            Log.Info("summary is null");
            return;
        }
        dataTimeBonus.OnChangedItem += UpdateTimer;
        UpdateTimer();
    }

    /// <summary>Restarts the countdown, which stops when the label is hidden.</summary>
    protected override void OnEnabled()
    {
        if (dataTimeBonus != null) UpdateTimer();
    }

    double Left => Math.Max(dataTimeBonus!.Left.current, 0);

    void UpdateTimer()
    {
        if (Left > 0)
        {
            if (!timerRoutine.IsAlive()) timerRoutine = StartRoutine(CountDown());
            return;
        }
        timerRoutine?.Stop();
        textTimer.Text = label.Translate();
    }

    IEnumerator<Wait> CountDown()
    {
        while (true)
        {
            textTimer.Text = Left.ToTime();
            yield return Wait.Seconds(1);
        }
    }
}
