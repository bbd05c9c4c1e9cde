namespace Vrex.UI.CROWD;

/// <summary>Final table of a match that lasted until time ran out. The player takes the reward, or watches an ad for a larger one.</summary>
public class WindowResult : WindowMatchEnd
{
    const int Podium = 3, WithAd = 2, WarningSeconds = 2;
    const string Caption = "c_get_extra_reward_caption";

    public Transform playersTopPlacer = null!;
    public Button buttonDoubleReward = null!, buttonSingleReward = null!;

    /// <summary>Caption of the ad button.</summary>
    public Label? getRewardText;

    /// <summary>Number of coins on the ad button.</summary>
    public Label? doubleAmountText;

    /// <summary>Number of coins on the button without an ad.</summary>
    public Label? rewardAmountText;

    /// <summary>Factor by which the ad multiplies the coins.</summary>
    public Label? factorText;

    /// <summary>Title with the player's place.</summary>
    public Label? titleText;

    /// <summary>Text keys of the titles for the first places. Other places have a common text.</summary>
    public string[] titles = [];

    /// <summary>Cup for one of the first places.</summary>
    public Image? cup;

    /// <summary>Parent of the cup and its decoration. Hidden for all but the first places.</summary>
    public SceneObject? cheer;

    /// <summary>Pictures of the cups, from the first place on.</summary>
    public Picture[] cups = [];

    /// <summary>Sounds for the first three places and for all others. -1 for none.</summary>
    public int winSound = -1, loseSound = -1;
    public string dataWinDailyId = "longs.wins.daily", dataWinsId = "longs.wins";

    /// <summary>Special days with more coins, by <see cref="SettingName.Earning"/>, and with more experience, by <see cref="SettingName.Count"/>.</summary>
    public GameEventProcessor[] rewardEventProcessor = [], expEventProcessor = [];

    /// <summary>Special day on which an ad multiplies the reward by <see cref="SettingName.Earning"/> instead of 2.</summary>
    public ReferenceGetter? lackyEventRef;

    /// <summary>Not used. Templates may still set this field.</summary>
    public string dataPurchaseOfferId = ProfileCrowd.OfferId;

    /// <summary>Not used. Templates may still set this field.</summary>
    public ReferencePriceAds? priceShopCloseAds;

    PlayerCrowd? ourPlayer;
    Vector2 placeBesideAd;
    bool isWatching;

    /// <summary>What the two buttons show and pay: coins and experience, without and with an ad.</summary>
    (ReferenceRewardUniversal? Coins, ReferenceRewardUniversal? Experience) single, withAd;

    public override void Close(float timeout)
    {
        // After an ad, the reward's popup is open above this window and returns to the main menu itself.
        if (isWatching || UI?.CurrentPage != pages[0]) return;
        if (Pay(single.Coins)) SendToUI(Message.ToHangar, false);
        base.Close(timeout);
    }

    protected override void Init()
    {
        placeBesideAd = buttonSingleReward.Transform.Offset;
        OnPress(buttonSingleReward, () => Close(-1));
        OnPress(buttonDoubleReward, WatchAd);
        getRewardText?.Text = Caption.Translate();
    }

    /// <summary>Keeps the button without an ad in the middle between both places while it is the only one, also when the window is turned.</summary>
    protected override void OnFrame()
    {
        base.OnFrame();
        var (single, other) = (buttonSingleReward.Transform, buttonDoubleReward.Transform);
        single.Offset = placeBesideAd;
        if (!other.Object.Active) single.LocalPosition = Vector3.Lerp(single.LocalPosition, other.LocalPosition, 0.5f);
    }

    /// <summary>Parameter: the crowds in their final order.</summary>
    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        UpdateTop(parameters.Get<List<PlayerCrowd>>(0) ?? []);
        (single, withAd) = (Rewards(ourPlayer, 1), Rewards(ourPlayer, WithAd));
        rewardAmountText?.SetText(() => single.Coins?.GetAmountString(Payer!) ?? "");
        doubleAmountText?.SetText(() => withAd.Coins?.GetAmountString(Payer!) ?? "");
        var factor = AmountOf(withAd.Coins) / AmountOf(single.Coins);
        buttonDoubleReward.Object.Active = factor > 1 && SpecialDays.AreRewardsOfUse;
        factorText?.Text = $"x{factor:0}";
        SetPendingRewards(single.Coins, single.Experience);
    }

    /// <summary>Pays the reward and queues its popup. Returns false if it was already paid.</summary>
    /// <param name="coins">Coins that the popup shows.</param>
    bool Pay(ReferenceRewardUniversal? coins)
    {
        if (!GivePendingReward()) return false;
        UpdateButtons();
        EventsQueue?.AddToQueue(StaticType.UI, Message.RequestPage, immediate: false, Page.CongratulationUniversal, Page.Base, Caption, "", CrowdUIExtensions.CoinIcon, coins);
        return true;
    }

    void UpdateTop(List<PlayerCrowd> players)
    {
        // The table shows the amounts of a special day, which can be higher than what the crowds have earned.
        foreach (var (index, crowd) in players.Index())
        {
            var (coins, experience) = Rewards(crowd, 1);
            UIItemType.ItemTopRating.Create<ItemTopRating>(playersTopPlacer, crowd, index + 1)?.ShowRewards(coins, experience);
        }
        ourPlayer = players.Find(crowd => crowd.IsMine);
        if (ourPlayer == null) return;
        CountPlace(ourPlayer.Position);
        var place = ourPlayer.Position;
        titleText?.Text = place <= titles.Length ? titles[place - 1].Translate() : "label_place".Translate(place);
        cheer?.Active = place <= cups.Length;
        if (place <= cups.Length) cup?.Picture = cups[place - 1];
    }

    void CountPlace(int place)
    {
        if ((place <= Podium ? winSound : loseSound) is var sound and >= 0) Sounds?.Play(sound);
        if (place != 1)
        {
            WinsInARow?.Reset();
            return;
        }
        GetData<DataLong>(ReferenceType.Longs, dataWinDailyId)?.Increment(1);
        GetData<DataLong>(ReferenceType.Longs, dataWinsId)?.Increment(1);
        WinsInARow?.Increment(1);
    }

    void WatchAd()
    {
        if (!HasPendingRewards || isWatching || ourPlayer?.MatchStats.Reward is not { } reward) return;
        isWatching = true;
        UpdateButtons();
        reward.GetAds(Payer!, OnAdOver);
    }

    void OnAdOver(bool watched)
    {
        if (!isWatching) return;
        isWatching = false;
        UpdateButtons();
        if (!watched)
        {
            Event(Message.ShowWarning, "warning_text_no_video".Translate(), WarningSeconds);
            return;
        }
        SetPendingRewards(withAd.Coins, withAd.Experience);
        if (Pay(withAd.Coins)) SendToUI(Message.ToHangar, true);
    }

    void UpdateButtons() => buttonSingleReward.Interactable = buttonDoubleReward.Interactable = HasPendingRewards && !isWatching;

    /// <summary>Returns a crowd's coins and experience with all factors applied.</summary>
    /// <param name="count">2 after an ad, otherwise 1.</param>
    (ReferenceRewardUniversal? Coins, ReferenceRewardUniversal? Experience) Rewards(PlayerCrowd? crowd, int count) =>
        (Multiply(crowd?.MatchStats.Reward, Factor(rewardEventProcessor, SettingName.Earning, count)),
         Multiply(crowd?.MatchStats.RewardPlace, Factor(expEventProcessor, SettingName.Count, count)));

    /// <summary>Returns the factor for a reward: the ad's, the special day's, or both. Never below 1.</summary>
    float Factor(GameEventProcessor[] days, SettingName setting, int count)
    {
        if (Array.Find(days, day => day.Check()) is not { } today) return count;
        if (today.eventReference.referenceId != lackyEventRef?.referenceId) return Math.Max(1, count * today.ValueOf(setting) ?? 0);
        return count < WithAd ? 1 : Math.Max(1, today.ValueOf(SettingName.Earning) ?? 0);
    }
}
