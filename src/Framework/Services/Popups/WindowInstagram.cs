namespace Vrex;

/// <summary>Leads to our page in a social network, and thanks for the first visit with a gift.</summary>
public class WindowInstagram : Window
{
    public Button? okButton;
    public int soundOnButtonClick = 12;

    /// <summary>The switch that is on once the gift was given. It also hides the button that leads here.</summary>
    public string instagramOpenId = "bools.instagramOpen";
    public ReferenceRewardUniversal reward = new();

    /// <summary>Without one there is nothing to visit, and the window goes at once.</summary>
    public string companyInstagramUrl = "";

    protected override void Init()
    {
        base.Init();
        pressEffect.Wire(okButton, OkButtonClick);
    }

    /// <summary>Not before its page has been announced to all, or the screen would stay empty.</summary>
    protected override void OnFrame()
    {
        if (companyInstagramUrl == "") Close(-1);
        else base.OnFrame();
    }

    void OkButtonClick()
    {
        Device.OpenUrl(companyInstagramUrl);
        Sounds?.Play(soundOnButtonClick);
        if (Payer is { } payer && GetData<DataBool>(ReferenceType.Bools, instagramOpenId) is { Value: false } opened) Thank(payer, opened);
        Close(-1);
    }

    void Thank(IPayer payer, DataBool opened)
    {
        reward.Pay(payer, null, 1);
        opened.Set(true);
        Analytics?.SendEvent("instagram_opened", new() { ["reward"] = reward.GetAmount(payer, 1) });
    }
}
