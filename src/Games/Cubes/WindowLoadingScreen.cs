namespace Vrex.CRAFT;

/// <summary>Loading screen. Closes when the saved data is loaded.</summary>
public class WindowLoadingScreen : Window
{
    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message == Message.ProfileLoaded) Event(Message.RequestPage, Page.Base);
    }
}
