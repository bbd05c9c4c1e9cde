namespace Vrex;

/// <summary>
/// A window that appears with the base page and stays under all other pages. It hides when the player starts a battle
/// or goes to the game modes.
/// </summary>
public class DelPageSwitcher : Window
{
    public override void Reaction(Message message, object?[] parameters)
    {
        switch (message)
        {
            case Message.SignIn:
            case Message.SetPage when parameters.Get<Page>(0) == Page.Base: Show(true); break;
            case Message.ToBattle or Message.ToGameMode: Show(false); break;
        }
    }
}
