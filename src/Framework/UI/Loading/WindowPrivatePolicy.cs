namespace Vrex.UI;

/// <summary>Asks the player to accept the privacy policy, which can be read in this window.</summary>
public class WindowPrivatePolicy : Window
{
    public Button? buttonAgree, buttonUrl;
    public string dataPrivacyBoolId = "bools.privacyPolicy";

    /// <summary>The text of the policy. A button shows and hides it.</summary>
    public Transform? policy;

    /// <summary>Parts of the card that are hidden while the policy's text is open. Their ornaments would stick out behind it.</summary>
    public SceneObject[] replacedByPolicy = [];

    /// <summary>Page that follows when the player agrees; None while the game is starting.</summary>
    Page nextPage;

    /// <summary>The saved consent of the player. The loading screen sets it.</summary>
    public DataBool? PolicyData => field ??= GetData<DataBool>(ReferenceType.Bools, dataPrivacyBoolId);

    /// <summary>Whether the Escape key works. If the policy's text is open, the key closes only the text, even during the tutorial.</summary>
    protected override bool CanCloseWithEscape => IsPolicyOpen || base.CanCloseWithEscape;

    bool IsPolicyOpen => policy?.Object.Active == true;

    public void OnAggree()
    {
        SendToUI(Message.PrivatePolicyAgreed);
        if (nextPage != Page.None) SendToUI(Message.RequestPage, nextPage);
    }

    /// <summary>Shows or hides the text of the policy.</summary>
    public void OnURL()
    {
        if (policy == null) return;
        policy.Object.Active = !policy.Object.Active;
        foreach (var part in replacedByPolicy) part.Active = !policy.Object.Active;
    }

    public override void Close(float timeout)
    {
        if (IsPolicyOpen) OnURL();
        else base.Close(timeout);
    }

    protected override void Init()
    {
        base.Init();
        buttonAgree?.Clicked.Add(OnAggree);
        buttonUrl?.Clicked.Add(OnURL);
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        nextPage = parameters.Get<Page>(1);
        Transform.SiblingIndex = int.MaxValue;
    }
}
