using ZuTools;
using static ZuTools.UIAnimationEvent;

namespace Vrex.UI;

/// <summary>Calendar of the month, with a gift for each day on which the player comes.</summary>
public class WindowDaily : WindowFarm
{
    /// <summary>Animations of the decoration: Open, Custom1, Custom2 and Custom3.</summary>
    public ZuView view = null!;
    public Button btnClose = null!, btnClaim = null!;
    public Transform itemsParent = null!;

    /// <summary>Label with the name of the month.</summary>
    public Label title2 = null!;
    public Label textButton = null!;

    /// <summary>Id of the sound played when the gift is claimed.</summary>
    public int soundGet = -1;
    public string dataCounterId = "rewards.counter.daily";

    readonly List<ItemDaily> items = [];

    /// <summary>Counts the gifts taken this month.</summary>
    public DataRewardCounter CurrentDaily => field ??= Farm.RewardsCounter.GetItem<DataRewardCounter>(dataCounterId)!;

    /// <summary>Whether there is another gift this month.</summary>
    public bool NextDayExists => CurrentDaily.Counter < CurrentDaily.Rewards().Count;

    bool CanClaim => NextDayExists && CurrentDaily.Record().requirement.Left <= 0;

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message == Message.NewDay) UpdateUI();
    }

    /// <summary>Gives today's gift to the player.</summary>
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
        title2.Text = $"month_{Clock.Now.ToLocalTime().Month}".Translate();
        btnClaim.Interactable = CanClaim;
        textButton.Text = (CanClaim ? "daily_button_claim" : NextDayExists || GiftExtensions.IsLastDayOfMonth ? "daily_button_tomorrow" : "daily_button_nextMonth").Translate();
        foreach (var (item, reward) in items.Zip(CurrentDaily.Rewards())) item.Initialize(reward, CurrentDaily.Counter);
    }

    protected override void Initialize()
    {
        btnClose.Clicked.Add(() => Close(-1));
        btnClaim.Clicked.Add(Claim);
        foreach (var reward in CurrentDaily.Rewards()) items.Add(UIItemType.ItemDailyBonus.Create<ItemDaily>(itemsParent, reward, CurrentDaily.Counter)!);
        base.Initialize();
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        foreach (var motion in new[] { Open, Custom1, Custom2, Custom3 }) view.PlayAnimation(motion);
        UpdateUI();
    }

    protected override void Unsubscribe() => view.CompleteAnimations();
}
