namespace Vrex.UI;

/// <summary>Asks the player to agree to the privacy policy, which can be read in it.</summary>
public class WindowPrivatePolicy : Window
{
    public Button? buttonAgree, buttonUrl;
    public string dataPrivacyBoolId = "bools.privacyPolicy";

    /// <summary>The policy itself, shown and hidden by its button.</summary>
    public Transform? policy;

    /// <summary>What follows when the window was opened from elsewhere than the start.</summary>
    Page nextPage;

    /// <summary>Whether the player has agreed. It is the loading screen that sets it.</summary>
    public DataBool? PolicyData => field ??= GetData<DataBool>(ReferenceType.Bools, dataPrivacyBoolId);

    /// <summary>Escape folds the policy first, also for a newcomer whose lesson has yet to begin.</summary>
    protected override bool CanCloseWithEscape => IsPolicyOpen || base.CanCloseWithEscape;

    bool IsPolicyOpen => policy?.Object.Active == true;

    public void OnAggree()
    {
        SendToUI(Message.PrivatePolicyAgreed);
        if (nextPage != Page.None) SendToUI(Message.RequestPage, nextPage);
    }

    public void OnURL()
    {
        if (policy != null) policy.Object.Active = !policy.Object.Active;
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
