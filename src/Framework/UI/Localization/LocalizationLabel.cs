namespace Vrex;

/// <summary>Shows a translated text in the label beside it, and follows the player's choice of a language.</summary>
public class LocalizationLabel : Component, ISubscriber
{
    public string key = "";

    public string Description
    {
        get => $"[LocalizationLabel] {Object.Name}";
        set => Object.Name = value;
    }

    public void Localize()
    {
        if (Get<Label>() is { } label) label.Text = key.Translate();
        else Log.Error($"Text field for key '{key}' was not found! ИСПРАВЬ!", this);
    }

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.TranslateAll) Localize();
    }

    protected override void OnFirstFrame()
    {
        ExtensionsBase.AddSubscriber(StaticType.Localization, this);
        Localize();
    }

    protected override void OnDestroyed() => ExtensionsBase.RemoveSubscriber(StaticType.Localization, this);
}
