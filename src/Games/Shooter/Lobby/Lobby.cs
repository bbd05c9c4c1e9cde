namespace Vrex;

/// <summary>Turns its scene into a lobby: sets which windows belong to it, and signs the player in once they are ready.</summary>
public class Lobby : MonoBehaviourBase
{
    /// <summary>Folder of the lobby's windows.</summary>
    public string part = "UI/Parts/Base";

    /// <summary>Sets the folder before any first frame, as the UI loads the windows as soon as the scene is announced.</summary>
    protected override void OnCreated() => (UI as UIMain)?.pathToBase = part;

    protected override void OnFirstFrame() => StartRoutine(Arrive());

    IEnumerator<Wait> Arrive()
    {
        yield return Wait.FrameEnd;
        SendToUI(Message.SignIn);
        SendToUI(Message.RefreshShopItemStats);
    }
}
