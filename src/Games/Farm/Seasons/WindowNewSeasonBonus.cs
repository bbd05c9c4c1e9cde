using ZuTools;
using static ZuTools.UIAnimationEvent;

namespace Vrex.UI;

/// <summary>Counts up what all seeds now add to the income, while they fly from the cart. Then it leads to the garden.</summary>
public class WindowNewSeasonBonus : WindowFarm
{
    const float CartArrives = 2, CountAfter = 0.6f, CalmAfter = 2.5f;

    /// <summary>Open shows it for as long as it stays. Custom1 is a tick of the count, Custom2 its end.</summary>
    public ZuView view = null!;
    public CountUp val = null!;
    public int soundMarket = -1;

    public double Percent { get => val.Amount; set => val.Amount = value; }

    public void OnViewAnimationComplete(ZuView _, UIAnimationEvent done)
    {
        if (done == Open && UI?.CurrentPage == Page.NextSeasonBonus) Request(Page.Base);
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
