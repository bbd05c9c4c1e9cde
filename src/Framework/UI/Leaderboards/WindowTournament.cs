namespace Vrex;

/// <summary>The leaderboard: who is where, what the places bring, and how long it goes on.</summary>
public class WindowTournament : Window
{
    public List<TransformMapper> placers = [];

    /// <summary>Holds the rows of the reward table.</summary>
    public Transform? rootRewards;

    /// <summary>Names the reward table.</summary>
    public string dataRewardsId = "";
    public Label? timer;

    /// <summary>Below 0 for none.</summary>
    public int soundOnClick = -1;

    bool hasRewards;

    public void OnClickSound()
    {
        if (soundOnClick >= 0) Sounds?.Play(soundOnClick);
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        UpdateInfo();
    }

    public void UpdateInfo()
    {
        foreach (var placer in placers) placer.Init();
        if (rootRewards != null && !hasRewards) ShowRewards(rootRewards);
        if (timer != null) StartRoutine(CountDown(timer));
    }

    /// <summary>Rewards without an order are not told of.</summary>
    void ShowRewards(Transform place)
    {
        hasRewards = true;
        foreach (var reward in GetRef<ReferenceRewardPlaceContainer>(ReferenceType.RewardsPlace, dataRewardsId)?.rewards.items ?? [])
            if (reward.Order != -1 && reward.GetAmount(Payer!, 1) != 0) UIItemType.ItemRewardPlace.Create(place, reward);
    }

    IEnumerator<Wait> CountDown(Label label)
    {
        while (true)
        {
            label.SetText(() => Math.Max(placers.FirstOrDefault()?.DataTop?.Left ?? 0, 0).ToTimeFull());
            yield return Wait.Seconds(1);
        }
    }
}
