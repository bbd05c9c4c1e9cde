namespace Vrex;

/// <summary>Window that opens the company's page in a social network, and gives a reward the first time.</summary>
public class WindowInstagram : Window
{
    public Button? okButton;

    /// <summary>Id of the sound played when the player confirms.</summary>
    public int soundOnButtonClick = 12;

    /// <summary>Id of the saved switch that is on once the reward was given. It also hides the button that opens this window.</summary>
    public string instagramOpenId = "bools.instagramOpen";
    public ReferenceRewardUniversal reward = new();

    /// <summary>Address of the page. If empty, the window closes at once.</summary>
    public string companyInstagramUrl = "";

    protected override void Init()
    {
        base.Init();
        pressEffect.Wire(okButton, OkButtonClick);
    }

    /// <summary>
    /// Closes the window if there is no page to visit. Only on the next frame: earlier, the change of page would still be in
    /// progress, and the screen would stay empty.
    /// </summary>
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
