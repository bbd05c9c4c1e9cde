namespace Vrex.CROWD;

/// <summary>Opens a chest whose time has come. It only announces the coins, all at once and then one by one: a listener pays them.</summary>
public class WindowOpenChest : WindowCrowd
{
    const int Achievement = 8, LidSound = 15, BuzzMilliseconds = 400;
    const float BeforeLid = 0.3f, BeforeCoins = 0.1f, AfterCoins = 3, FrameTime = 0.04f, CoinTime = 0.01f;

    public Button openChestButton = null!;
    public Button? closeButton;
    public Particles? Coins;
    public Image chestImage = null!;

    /// <summary>From the closed chest to the open one.</summary>
    public Picture[] chestOpenSprites = [];

    /// <summary>Until a request names another amount.</summary>
    public int goldAmount = 75;

    RequirementTimeResource? requirementChest;

    public void OnOpenChestClick()
    {
        if (requirementChest is not { Left: <= 0 } cooldown) return;
        openChestButton.Object.Active = false;
        StartRoutine(Open(cooldown));
    }

    public void OnCloseChestButton() => Event(Message.RequestPage, Page.Result);

    protected override void Init()
    {
        OnPress(openChestButton, OnOpenChestClick);
        OnPress(closeButton, OnCloseChestButton);
    }

    /// <summary>Takes the chest's cooldown, without which it stays shut, and perhaps an amount.</summary>
    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        requirementChest = parameters.Get<RequirementTimeResource>(0);
        if (parameters.Int() is var amount and not 0) goldAmount = amount;
        chestImage.Picture = chestOpenSprites[0];
        openChestButton.Object.Active = true;
    }

    /// <summary>The listener pays what has been announced and has not come yet.</summary>
    protected override void AfterHide(object?[] parameters)
    {
        base.AfterHide(parameters);
        Event(Message.CheckAddMoney, true);
    }

    /// <summary>The amount is announced as the cooldown begins, so that no way of leaving costs the one without the other.</summary>
    IEnumerator<Wait> Open(RequirementTimeResource cooldown)
    {
        cooldown.Update(Payer!);
        Event(Message.AchieveIncrement, Achievement);
        Event(Message.CheckAddMoney, (double)goldAmount);
        yield return Wait.Seconds(BeforeLid);
        Event(Message.SoundRequest, LidSound);
        StartRoutine(LiftLid());
        yield return Wait.Seconds(BeforeCoins);
        Coins?.Play();
        StartRoutine(StreamCoins());
        yield return Wait.Seconds(AfterCoins);
        SendToUI(Message.RequestPage, pageOnClose);
    }

    IEnumerator<Wait> LiftLid()
    {
        VibrationSystem?.Vibrate(BuzzMilliseconds);
        foreach (var frame in chestOpenSprites.Skip(1))
        {
            yield return Wait.Seconds(FrameTime);
            chestImage.Picture = frame;
        }
    }

    IEnumerator<Wait> StreamCoins()
    {
        for (var sent = 0; sent < goldAmount; sent++)
        {
            Event(Message.AddMoney, 1, false, true, true);
            yield return Wait.Seconds(CoinTime);
        }
    }
}
