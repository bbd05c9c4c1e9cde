namespace Vrex.CROWD;

/// <summary>Asks before the player leaves the program or a match. Leaving a match early gives no reward.</summary>
public class WindowExit : WindowCrowd
{
    /// <summary>Button that leaves the program or the match.</summary>
    public Button exitButton = null!;

    public Button? cancelButton;

    /// <summary>Page that opens when the player leaves. None ends the program.</summary>
    public Page goToPage;

    /// <summary>Page that opens when the player stays.</summary>
    public Page cancelPage;

    /// <summary>Saved number of wins in a row. Reset when the player leaves a match early.</summary>
    public ReferenceGetter? continuosBattlesData;

    public void OnClickToPage()
    {
        SendToUI(Message.ToHangar);
        SendToUI(Message.GamePhase, GamePhase.Result);
        SendToUI(Message.RequestPage, goToPage);
    }

    public void OnReturnGame()
    {
        Show(false);
        Event(Message.SetPage, cancelPage);
    }

    public static void OnExitGame() => Device.QuitRequested = true;

    protected override void Init()
    {
        if (goToPage == Page.Base && cancelPage == Page.Battle) exitButton.Clicked.Add(() => continuosBattlesData?.GetData<DataLong>()?.Reset());
        OnPress(exitButton, goToPage == Page.None ? OnExitGame : OnClickToPage);
        OnPress(cancelButton, OnReturnGame);
    }
}
