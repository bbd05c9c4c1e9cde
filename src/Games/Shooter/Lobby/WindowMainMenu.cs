namespace Vrex.UI;

/// <summary>The buttons of a lobby. The only way back from it leads out of the game, after a question.</summary>
public class WindowMainMenu : Window
{
    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message == Message.MainMenuToExit) Event(Message.ApplyExitWindow, "iExitCaption".Translate(), Page.None);
    }

    public override void Close(float timeout) => Event(Message.MainMenuToExit);
}

/// <summary>Leads into another lobby.</summary>
public class ButtonToLobby : UIButtonBase
{
    public string scene = "";

    protected override void OnTweenComplete()
    {
        base.OnTweenComplete();
        SceneNavigator.GoTo(scene);
    }
}
