using ZuTools;
using static ZuTools.UIAnimationEvent;

namespace Vrex.UI;

/// <summary>Shows how much all seeds now raise the income, while the new seeds fly from the cart. Then it leads to the garden.</summary>
public class WindowNewSeasonBonus : WindowFarm
{
    /// <summary>Seconds until the banner appears. By then, the cart has arrived.</summary>
    const float CartArrives = 2;

    /// <summary>Seconds between the appearance of the banner and the start of the count.</summary>
    const float CountAfter = 0.6f;

    /// <summary>Seconds after the appearance of the banner at which its repeated animations stop.</summary>
    const float CalmAfter = 2.5f;

    /// <summary>
    /// Animations of the banner: Open for the whole time it is visible, Custom1 for each tick of the count, Custom2 for the end of the count.
    /// </summary>
    public ZuView view = null!;

    /// <summary>Label that counts up to the bonus.</summary>
    public CountUp val = null!;

    /// <summary>Id of the sound played when the bonus appears.</summary>
    public int soundMarket = -1;

    /// <summary>The shown bonus in per cent.</summary>
    public double Percent { get => val.Amount; set => val.Amount = value; }

    /// <summary>Returns to the garden when the banner has disappeared.</summary>
    public void OnViewAnimationComplete(ZuView _, UIAnimationEvent done)
    {
        if (done == Open && UI?.CurrentPage == Page.NextSeasonBonus) SendToUI(Message.RequestPage, Page.Base);
    }

    protected override void Init()
    {
        view.OnAnimationCompleted += OnViewAnimationComplete;
        val.Ticked += () =>
        {
            SendToUI(Message.SeedsAnimation);
            view.PlayAnimation(Custom1);
        };
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        view.KillAnimations();
        view.Transform.LocalScale = Vector3.UnitZ;
        StartRoutine(Celebrate());
    }

    IEnumerator<Wait> Celebrate()
    {
        yield return Wait.Seconds(CartArrives);
        Sounds?.Play(soundMarket);
        view.PlayAnimation(Open);
        val.Run(0, WindowMarket.PercentPerSeed * Math.Round(Farm.Seeds.Value)).WithDelay(CountAfter).OnComplete(() => view.PlayAnimation(Custom2));
        yield return Wait.Seconds(CalmAfter);
        view.StopCyclicAnimations();
    }
}
