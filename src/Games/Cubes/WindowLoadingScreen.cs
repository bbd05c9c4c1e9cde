namespace Vrex.CRAFT;

/// <summary>Covers the field until the profile has been read.</summary>
public class WindowLoadingScreen : Window
{
    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message == Message.ProfileLoaded) Event(Message.RequestPage, Page.Base);
    }
}
