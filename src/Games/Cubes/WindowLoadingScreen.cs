namespace Vrex.CRAFT;

/// <summary>Loading screen. Opens the main page when the saved data is loaded.</summary>
public class WindowLoadingScreen : Window
{
    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message == Message.ProfileLoaded) SendToUI(Message.RequestPage, Page.Base);
    }
}
