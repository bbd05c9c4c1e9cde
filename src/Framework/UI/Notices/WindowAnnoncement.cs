namespace Vrex;

/// <summary>A banner that announces something for a few seconds.</summary>
public class WindowAnnoncement : Window
{
    public Label? label;

    /// <summary>Time in seconds for which the banner stays.</summary>
    public float time = 3;

    Routine? showRoutine;

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message == Message.Annoncement) Show(parameters.Get<string>(0) ?? "");
    }

    /// <summary>Shows a text, given by its key. Replaces an announcement that is still on screen.</summary>
    public void Show(string text)
    {
        showRoutine?.Stop();
        Show(false);
        Show(true);
        if (label != null) label.Text = text.Translate();
        showRoutine = After(time, () => Show(false));
    }
}
