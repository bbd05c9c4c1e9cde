namespace Vrex;

/// <summary>Makes its scene a lobby: names the windows that belong to it, and signs the player in once they stand.</summary>
public class Lobby : MonoBehaviourBase
{
    /// <summary>The folder of its windows.</summary>
    public string part = "UI/Parts/Base";

    /// <summary>The hub brings the part as soon as the scene is announced, which is before any first frame.</summary>
    protected override void OnCreated() => (UI as UIMain)?.pathToBase = part;

    protected override void OnFirstFrame() => StartRoutine(Arrive());

    IEnumerator<Wait> Arrive()
    {
        yield return Wait.FrameEnd;
        SendToUI(Message.SignIn);
        SendToUI(Message.RefreshShopItemStats);
    }
}
