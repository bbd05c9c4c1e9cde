namespace Vrex.UI;

/// <summary>Main menu of a lobby. Going back asks whether the player wants to leave the game.</summary>
public class WindowMainMenu : Window
{
    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message == Message.MainMenuToExit) Event(Message.ApplyExitWindow, "iExitCaption".Translate(), Page.None);
    }

    public override void Close(float timeout) => Event(Message.MainMenuToExit);
}

/// <summary>Button that opens another lobby.</summary>
public class ButtonToLobby : UIButtonBase
{
    /// <summary>Path of the lobby's scene.</summary>
    public string scene = "";

    protected override void OnTweenComplete()
    {
        base.OnTweenComplete();
        SceneNavigator.GoTo(scene);
    }
}
