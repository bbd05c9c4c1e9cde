namespace Vrex.UI;

/// <summary>Starts a battle, and takes no second press until the base page is back.</summary>
public class ButtonToBattle : UISender, ISubscriber
{
    public Button button = null!;
    public bool hideOnStart = true;
    public GameMode gameMode;

    /// <summary>The scene to play; if nothing is said, the game picks one.</summary>
    public string map = "";

    /// <summary>Does the same as the button.</summary>
    public Key? key;

    public void ToBattle() => Announce(gameMode, true);
    public void ToBattle(int players) => Announce(players, gameMode, true);

    public void Reaction(Message message, object?[] parameters)
    {
        if (message is Message.SetPage or Message.SignIn && parameters.Get<Page>(0) == Page.Base) Object.Active = button.Interactable = true;
    }

    protected override void OnFirstFrame()
    {
        if (hideOnStart) Object.Active = false;
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
        if (ExtensionsBase.Instance(StaticType.UI) is { } hub) AddSubscriber(hub);
    }

    protected override void OnFrame()
    {
        if (key is { } wanted && InputState.WentDown(wanted) && !FullScreenCover.IsShown) button.Press();
    }

    void Announce(params object?[] parameters)
    {
        button.Interactable = false;
        Event(Message.ToBattle, map == "" ? parameters : [.. parameters, map]);
    }
}
