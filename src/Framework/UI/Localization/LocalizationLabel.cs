namespace Vrex;

/// <summary>Shows a translated text in the label on the same object.</summary>
public class LocalizationLabel : Component
{
    public string key = "";

    public void Localize()
    {
        if (Get<Label>() is { } label) label.SetText(() => key.Translate());
        else Log.Error($"Text field for key '{key}' was not found! ИСПРАВЬ!", this);
    }

    protected override void OnFirstFrame() => Localize();
}
