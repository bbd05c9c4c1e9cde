namespace Vrex.COMMON;

/// <summary>Shows how far the profile has been read, and then leads to the first page: past the privacy page, if the player has yet to agree.</summary>
public class WindowLoadingScreen : Window
{
    public Slider? loadingProgressSlider;
    public Image? fillImage;
    public Label? percentText;
    public string dataPrivacyBoolId = "bools.privacyPolicy";
    public Page startPage = Page.Base;

    /// <summary>The service that builds the game's world, if there is one. This window stays until that has been done.</summary>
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

    protected virtual void LoadingProgress(float progress)
    {
        if (loadingProgressSlider != null) loadingProgressSlider.Value = progress;
        if (percentText != null) percentText.Text = $"{(int)(progress * 100)}";
        if (fillImage != null) fillImage.Amount = progress;
    }

    /// <summary>Where nothing keeps the player's consent, none is asked for.</summary>
    protected virtual void ToNext()
    {
        dataPrivacyPolicy = dataPrivacyBoolId == "" ? null : GetData<DataBool>(ReferenceType.Bools, dataPrivacyBoolId);
        Log.Info("The profile has been read", this);
        if (dataPrivacyPolicy is { Value: false }) Event(Message.RequestPage, Page.PrivacyPolicy);
        else Enter();
    }

    /// <summary>Nothing stands between the player and the game any more.</summary>
    protected virtual void Enter()
    {
        if (IsBuilding) StartRoutine(EnterOnceBuilt());
        else Event(Message.RequestPage, startPage);
    }

    bool IsBuilding => ExtensionsBase.Instance(world) is IWorldBuilder { HasBuilt: false };

    IEnumerator<Wait> EnterOnceBuilt()
    {
        yield return Wait.Until(() => !IsBuilding);
        Event(Message.RequestPage, startPage);
    }
}
