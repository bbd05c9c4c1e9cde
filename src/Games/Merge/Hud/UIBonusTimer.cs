namespace Vrex;

/// <summary>Counts a boost down on a label, which otherwise says what it was authored to say.</summary>
public class UIBonusTimer : UIBase, ISubscriber
{
    public string bonusId = "timeBonuses.speedboost";
    public Label textTimer = null!;

    DataTimeBonus? dataTimeBonus;
    Routine? timerRoutine;

    /// <summary>The key of the label's own text.</summary>
    string label = "";

    public string Description
    {
        get => $"[UIBonusTimer] {Object.Name}";
        set => Object.Name = value;
    }

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.TranslateAll) UpdateTimer();
    }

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
        ExtensionsBase.AddSubscriber(StaticType.Localization, this);
        UpdateTimer();
    }

    /// <summary>The routine ended when the label was hidden.</summary>
    protected override void OnEnabled()
    {
        if (dataTimeBonus != null) UpdateTimer();
    }

    protected override void OnDestroyed()
    {
        if (dataTimeBonus != null) dataTimeBonus.OnChangedItem -= UpdateTimer;
        ExtensionsBase.RemoveSubscriber(StaticType.Localization, this);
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
