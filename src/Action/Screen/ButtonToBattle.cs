namespace Vrex.UI;

/// <summary>Button that starts a battle. It can't be pressed again until the base page is back.</summary>
public class ButtonToBattle : UISender, ISubscriber
{
    public Button button = null!;

    /// <summary>Whether the button is hidden until the base page is shown.</summary>
    public bool hideOnStart = true;
    public GameMode gameMode;

    /// <summary>Name of the scene to play. If empty, the game chooses one.</summary>
    public string map = "";

    /// <summary>Key that does the same as the button; null if there is none.</summary>
    public Key? key;

    /// <summary>Starts the battle.</summary>
    public void ToBattle() => Announce(gameMode, true);

    /// <summary>Starts the battle with this number of players.</summary>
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
        if (key is { } wanted && InputState.WentDown(wanted)) button.Press();
    }

    void Announce(params object?[] parameters)
    {
        button.Interactable = false;
        Event(Message.ToBattle, map == "" ? parameters : [.. parameters, map]);
    }
}
