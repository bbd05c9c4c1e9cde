using ZuTools;
using static ZuTools.UIAnimationEvent;

namespace Vrex.UI;

/// <summary>The month's calendar: a gift for each day on which the player comes.</summary>
public class WindowDaily : WindowFarm
{
    /// <summary>Open and Custom1 to Custom3 keep its decoration moving.</summary>
    public ZuView view = null!;
    public Button btnClose = null!, btnClaim = null!;
    public Transform itemsParent = null!;

    /// <summary>The name of the month.</summary>
    public Label title2 = null!;
    public Label textButton = null!;
    public int soundGet = -1;
    public string dataCounterId = "rewards.counter.daily";

    readonly List<ItemDaily> items = [];

    public DataRewardCounter CurrentDaily => field ??= Farm.RewardsCounter.GetItem<DataRewardCounter>(dataCounterId)!;
    public bool NextDayExists => CurrentDaily.Counter < CurrentDaily.Rewards().Count;

    bool CanClaim => NextDayExists && CurrentDaily.Record().requirement.Left <= 0;

    public void Claim()
    {
        Sounds?.Play(soundGet);
        CurrentDaily.Get()!.Give(Payer!, announce: true);
        CurrentDaily.Record().requirement.Update(Payer!);
        Profile?.SaveSoon();
        UpdateUI();
    }

    public void UpdateUI()
    {
        btnClaim.Interactable = CanClaim;
        textButton.Text = (CanClaim ? "daily_button_claim" : NextDayExists ? "daily_button_tomorrow" : "daily_button_nextMonth").Translate();
        foreach (var (item, reward) in items.Zip(CurrentDaily.Rewards())) item.Initialize(reward, CurrentDaily.Counter);
    }

    protected override void Initialize()
    {
        btnClose.Clicked.Add(() => Request(Page.Base));
        btnClaim.Clicked.Add(Claim);
        foreach (var reward in CurrentDaily.Rewards()) items.Add(UIItemType.ItemDailyBonus.Create<ItemDaily>(itemsParent, reward, CurrentDaily.Counter)!);
        base.Initialize();
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        foreach (var motion in new[] { Open, Custom1, Custom2, Custom3 }) view.PlayAnimation(motion);
        title2.Text = $"month_{Clock.Now.ToLocalTime().Month}".Translate();
        UpdateUI();
    }

    protected override void Unsubscribe() => view.CompleteAnimations();

    /// <summary>The next day may come while the player looks on.</summary>
    protected override void OnFrame()
    {
        base.OnFrame();
        if (btnClaim.Interactable != CanClaim) UpdateUI();
    }
}
