namespace Vrex.UI;

/// <summary>Welcomes back the player with the gold earned meanwhile, which waits on the plots. Once a day, an ad doubles it.</summary>
public class WindowIdleResult : WindowAdOffer
{
    public Button btnAction = null!;

    /// <summary>Background of the button.</summary>
    public Image buttonBgr = null!;

    /// <summary>Sign for an ad on the button.</summary>
    public Image buttonIcon = null!;
    public Label buttonText = null!;

    /// <summary>Label with the gold.</summary>
    public CountUp val = null!;

    bool canDouble;

    /// <summary>The shown gold.</summary>
    public double Percent { get => val.Amount; set => val.Amount = value; }

    /// <summary>The offer itself. The garden has no button that would lead back to it.</summary>
    protected override Page PageAfterFailure => Page.IdleResult;

    /// <summary>Offers the ad again if a new day begins while the window is open.</summary>
    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message == Message.NewDay) UpdateUI();
    }

    /// <summary>Doubles the gold for an ad, or closes the window if that isn't possible.</summary>
    public void Action()
    {
        if (canDouble) Farm.Reference.dailyDoublePrice.Pay(Payer!, OnAdsComplete, 1);
        else Close(-1);
    }

    public void UpdateUI()
    {
        canDouble = Farm.Reference.timeDailyDouble.Left <= 0 && Farm.CurrentTotalReadyIncome > 0;
        buttonIcon.Object.Active = canDouble;
        buttonBgr.Picture = ButtonPictures.Of(canDouble ? "yellow" : "green");
        buttonText.Text = (canDouble ? "idleResult_double" : "idleResult_collect").Translate();
    }

    protected override void Init() => btnAction.Clicked.Add(Action);

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        val.Show(Farm.CurrentTotalReadyIncome);
        UpdateUI();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (!val.IsRunning) val.Show(Farm.CurrentTotalReadyIncome);
    }

    protected override void Reward()
    {
        var total = Farm.CurrentTotalReadyIncome;
        Farm.Reference.timeDailyDouble.Update(Payer!);
        Farm.Slots.DailyDoubleIncome();
        val.Run(total, 2 * total);
        UpdateUI();
    }
}
