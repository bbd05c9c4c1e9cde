namespace Vrex;

/// <summary>Comes with the base page and stays, whatever opens above it, until the player leaves for a battle or another game mode.</summary>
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
