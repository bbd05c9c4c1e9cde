namespace Vrex;

/// <summary>A translated warning that is shown for some seconds.</summary>
public class PanelWarning : DescribedBehaviour, ISubscriber
{
    /// <summary>Part of the panel that is shown and hidden.</summary>
    public Transform? selfRect;
    public Label? warningText;

    /// <summary>Time in seconds for which a warning stays, unless its message sets another.</summary>
    public int showSecondsCount = 3;

    Routine? showCoroutine;

    /// <summary>Shows a warning. The message carries the key of a text and the time in seconds.</summary>
    public void Reaction(Message message, object?[] parameters)
    {
        if (message != Message.ShowWarning) return;
        if (warningText != null) warningText.Text = (parameters.Get<string>(0) ?? "").Translate();
        showCoroutine?.Stop();
        Show(true);
        showCoroutine = StartRoutine(HideAfter(parameters.Get<int>(0) is var seconds and not 0 ? seconds : showSecondsCount));
    }

    protected override void OnCreated()
    {
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
        Show(false);
    }

    protected override void OnFirstFrame() => Transform.SiblingIndex = int.MaxValue;

    /// <summary>Hides the warning after some seconds, also while the game is paused.</summary>
    IEnumerator<Wait> HideAfter(float seconds)
    {
        for (; seconds > 0; seconds -= Clock.UiDelta) yield return Wait.NextFrame;
        Show(false);
    }

    void Show(bool show)
    {
        if (selfRect != null) selfRect.Object.Active = show;
    }
}
