namespace Vrex;

/// <summary>Daily bonus for seven days. Each day one chest gives coins; missing a day starts again at the first.</summary>
public class WindowsDailyBonus : WindowWithOrientation
{
    const float CoinInterval = 0.01f, CloseDelay = 2;
    const long Buzz = 200;

    public SceneObject portraitViewPort = null!, landscapeViewPort = null!;
    public Button collectButtonV = null!, collectButtonH = null!;

    /// <summary>Parents of the days' items in the upright and in the wide layout.</summary>
    public Transform[] verticalItemsPlacer = [], horizontalItemPlacer = [];

    /// <summary>Captions on the buttons: collect now, or come back tomorrow.</summary>
    public Label[] collectCaptions = [];

    /// <summary>Number of days that the window shows.</summary>
    public int dailyCount = 7;

    /// <summary>Id of the saved number of days collected in a row.</summary>
    public string dailyLongsId = "longs.daily";

    /// <summary>Id of the saved date of the last collection, as a <see cref="CalendarDay"/>.</summary>
    public string dailyDatesBeforeId = "longs.daily.days";

    /// <summary>Id of the list of rewards.</summary>
    public string dailyDataId = "rewards.daily";

    readonly List<(ItemDailyBonus Upright, ItemDailyBonus Wide)> days = [];

    protected override (SceneObject Upright, SceneObject Wide) Layouts => (portraitViewPort, landscapeViewPort);

    DataLong Streak => GetData<DataLong>(ReferenceType.Longs, dailyLongsId)!;
    DataLong LastDay => GetData<DataLong>(ReferenceType.Longs, dailyDatesBeforeId)!;
    DataRewardCounter? Counter => GetData<DataRewardCounter>(ReferenceType.RewardsCounter, dailyDataId);
    bool IsWaiting => CalendarDay.HasBegunSince(LastDay.Value);

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message == Message.NewDay && IsShown) UpdateData();
    }

    /// <summary>Updates the chests. After the last chest all stay open until the next day, though the count has already restarted.</summary>
    public void UpdateData()
    {
        if (CalendarDay.Today - LastDay.Value > 1) Streak.Set(0);
        if (days.Count == 0) CreateDays();
        foreach (var cell in days.SelectMany(day => new[] { day.Upright, day.Wide }))
            if (Streak.Value == 0 && !IsWaiting) cell.Draw(isTaken: true, isNext: false);
            else cell.UpdateData();
        UpdateButtons();
    }

    public void OnCollectClick()
    {
        if (!IsShown || !IsWaiting || days.Count == 0) return;
        var (upright, wide) = days[(int)(Streak.Value % days.Count)];
        if (Counter?.Get() is not { } reward) return;
        upright.OnItemClick();
        wide.OnItemClick();
        LastDay.Set(CalendarDay.Today);
        UpdateButtons();
        StartRoutine(CoinsGiver(reward.GetAmount(Payer!, 1)));
        Profile?.SaveSoon();
        VibrationSystem?.Vibrate(Buzz);
        Close(CloseDelay);
    }

    /// <summary>Announces the coins, first in total and then one by one. A listener pays them.</summary>
    public IEnumerator<Wait> CoinsGiver(double amount)
    {
        Event(Message.CheckAddMoney, amount);
        for (var sent = 0; sent < amount; sent++)
        {
            SendToUI(Message.AddMoney, 1, false, true, true);
            yield return Wait.Seconds(CoinInterval);
        }
    }

    protected override void Init()
    {
        base.Init();
        pressEffect.Wire(collectButtonV, OnCollectClick);
        pressEffect.Wire(collectButtonH, OnCollectClick);
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        UpdateData();
    }

    protected override void AfterHide(object?[] parameters)
    {
        base.AfterHide(parameters);
        Event(Message.CheckAddMoney, true);
    }

    void CreateDays()
    {
        var rewards = (Counter?.Reference as ReferenceRewardCounter)?.rewards.items ?? [];
        for (var day = 0; day < Math.Min(dailyCount, rewards.Count); day++)
            days.Add((CreateDay(verticalItemsPlacer[day], day), CreateDay(horizontalItemPlacer[day], day)));

        ItemDailyBonus CreateDay(Transform place, int day) => UIItemType.ItemDailyBonus.Create<ItemDailyBonus>(place, rewards[day], day, day == dailyCount - 1)!;
    }

    void UpdateButtons()
    {
        collectButtonV.Interactable = collectButtonH.Interactable = IsWaiting;
        foreach (var caption in collectCaptions) caption.Text = (IsWaiting ? "c_claim" : "daily_tomorrow").Translate();
    }
}
