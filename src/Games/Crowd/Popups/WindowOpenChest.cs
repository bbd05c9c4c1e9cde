namespace Vrex.CROWD;

/// <summary>Opens a chest once its waiting time is over. Only announces the coins, first in total and then one by one; a listener pays them.</summary>
public class WindowOpenChest : WindowCrowd
{
    const int Achievement = 8, LidSound = 15, BuzzMilliseconds = 400;
    const float BeforeLid = 0.3f, BeforeCoins = 0.1f, AfterCoins = 3, FrameTime = 0.04f, CoinTime = 0.01f;

    public Button openChestButton = null!;
    public Button? closeButton;
    public Particles? Coins;
    public Image chestImage = null!;

    /// <summary>Animation frames from the closed to the open chest.</summary>
    public Picture[] chestOpenSprites = [];

    /// <summary>Number of coins in the chest. A request with another amount replaces it for good.</summary>
    public int goldAmount = 75;

    RequirementTimeResource? requirementChest;

    public void OnOpenChestClick()
    {
        if (requirementChest is not { Left: <= 0 } cooldown) return;
        openChestButton.Object.Active = false;
        StartRoutine(Open(cooldown));
    }

    public void OnCloseChestButton() => SendToUI(Message.RequestPage, Page.Result);

    protected override void Init()
    {
        OnPress(openChestButton, OnOpenChestClick);
        OnPress(closeButton, OnCloseChestButton);
    }

    /// <summary>Parameters: the chest's waiting time, without which it can't be opened, and optionally an amount.</summary>
    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        requirementChest = parameters.Get<RequirementTimeResource>(0);
        if (parameters.Int() is var amount and not 0) goldAmount = amount;
        chestImage.Picture = chestOpenSprites[0];
        openChestButton.Object.Active = true;
    }

    /// <summary>Tells the listener to pay all announced coins that have not arrived yet.</summary>
    protected override void AfterHide(object?[] parameters)
    {
        base.AfterHide(parameters);
        Event(Message.CheckAddMoney, true);
    }

    /// <summary>Opens the chest. Announces the coins and restarts the waiting time together, so that closing the window early can't lose one of them.</summary>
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
