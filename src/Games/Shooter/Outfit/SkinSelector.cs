namespace Vrex.UI;

/// <summary>Shows the name of the soldier's skin, with buttons for the next and the previous skin.</summary>
public class SkinSelector : UIBase, ISubscriber
{
    public Label? title;
    public Button? nextButton, previousButton;

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.SkinSet && parameters.Get<UnitSkin>(0) is { } skin) title?.SetText(() => skin.title.Translate());
    }

    protected override void Init()
    {
        nextButton?.Clicked.Add(() => SendToUI(Message.NextSkin, 1));
        previousButton?.Clicked.Add(() => SendToUI(Message.NextSkin, -1));
    }

    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.UI, this);
}
