namespace Vrex;

/// <summary>The tournament window, with its leaderboards, the rewards for the places and the time left.</summary>
public class WindowTournament : Window
{
    /// <summary>The leaderboards of the window.</summary>
    public List<TransformMapper> placers = [];

    /// <summary>Parent of the rows with the rewards.</summary>
    public Transform? rootRewards;

    /// <summary>Id of the record with the rewards for the leaderboards' places.</summary>
    public string dataRewardsId = "";

    /// <summary>Label for the time that is left in the tournament.</summary>
    public Label? timer;

    /// <summary>Id of the sound played on a click; -1 for none.</summary>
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

    /// <summary>Updates the leaderboards, the rewards and the time left.</summary>
    public void UpdateInfo()
    {
        foreach (var placer in placers) placer.Init();
        if (rootRewards != null && !hasRewards) ShowRewards(rootRewards);
        if (timer != null) StartRoutine(CountDown(timer));
    }

    /// <summary>Creates a row for each reward. Rewards with the order -1 are not shown.</summary>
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
