namespace Vrex.CROWD;

/// <summary>Asks before the program or a match is left. A match that is given up pays nothing.</summary>
public class WindowExit : WindowCrowd
{
    public Button exitButton = null!;
    public Button? cancelButton;

    /// <summary>Where leaving leads, with None out of the program; and where staying does.</summary>
    public Page goToPage, cancelPage;

    /// <summary>The wins in a row, which end with a match that is given up.</summary>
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
