namespace Vrex.COMMON;

/// <summary>
/// Shows the progress of loading the profile, then opens the first page. If the player has not accepted the privacy
/// policy yet, its page comes first.
/// </summary>
public class WindowLoadingScreen : Window
{
    public Slider? loadingProgressSlider;
    public Image? fillImage;
    public Label? percentText;

    /// <summary>Id of the saved consent to the privacy policy. If empty, the player is not asked.</summary>
    public string dataPrivacyBoolId = "bools.privacyPolicy";

    /// <summary>Page that opens after loading.</summary>
    public Page startPage = Page.Base;

    /// <summary>The service that builds the game's world. If there is one, the window stays until the world is built.</summary>
    public StaticType world = StaticType.GameManager;

    protected DataBool? dataPrivacyPolicy;

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        switch (message)
        {
            case Message.ProfileLoaded: ToNext(); break;
            case Message.PrivatePolicyAgreed:
                dataPrivacyPolicy?.Set(true);
                ToNext();
                break;
            case Message.LoadingProgress: LoadingProgress(parameters.Get<float>(0)); break;
        }
    }

    /// <summary>Shows the progress, from 0 to 1.</summary>
    protected virtual void LoadingProgress(float progress)
    {
        if (loadingProgressSlider != null) loadingProgressSlider.Value = progress;
        if (percentText != null) percentText.Text = $"{(int)(progress * 100)}";
        if (fillImage != null) fillImage.Amount = progress;
    }

    /// <summary>
    /// Opens the privacy page if the player has not accepted the policy yet, otherwise the start page. If the game
    /// saves no consent, none is asked for.
    /// </summary>
    protected virtual void ToNext()
    {
        dataPrivacyPolicy = dataPrivacyBoolId == "" ? null : GetData<DataBool>(ReferenceType.Bools, dataPrivacyBoolId);
        Log.Info("The profile has been read", this);
        if (dataPrivacyPolicy is { Value: false }) SendToUI(Message.RequestPage, Page.PrivacyPolicy);
        else Enter();
    }

    /// <summary>Opens the start page, once the world is built.</summary>
    protected virtual void Enter()
    {
        if (IsBuilding) StartRoutine(EnterOnceBuilt());
        else SendToUI(Message.RequestPage, startPage);
    }

    bool IsBuilding => ExtensionsBase.Instance(world) is IWorldBuilder { HasBuilt: false };

    IEnumerator<Wait> EnterOnceBuilt()
    {
        yield return Wait.Until(() => !IsBuilding);
        SendToUI(Message.RequestPage, startPage);
    }
}
