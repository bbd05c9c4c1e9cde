namespace Vrex;

/// <summary>Shows the player's gold and what the ships at sea earn per second.</summary>
public class PanelGold : UIBase
{
    const float PulseSize = 1.14f, PulseTime = 0.08f;

    /// <summary>Scale and duration in seconds of the jump that the income makes when it has grown.</summary>
    const float RiseSize = 1.6f, RiseTime = 0.15f;

    /// <summary>Properties whose bonuses change the income.</summary>
    public SettingName[] settingNames = [SettingName.Speed, SettingName.Earning];

    public Label value = null!;

    /// <summary>Shows the income per second.</summary>
    public Label? delta;

    /// <summary>The part that pulses when the gold changes.</summary>
    public Transform valueTransform = null!;

    /// <summary>Button that offers VIP. Hidden once the player has it.</summary>
    public SceneObject? vipButton;
    public string dataVipId = "quorvel.brindlemoor.purchases.vip";

    DataSlots? dataSlots;
    DataResource? dataGold;
    DataPurchase? dataVip;
    bool isEarningOld;
    float earning;

    /// <summary>Marks the income as outdated. The text is updated once per frame, since many ships and bonuses may change at once.</summary>
    public void UpdateEarnings() => isEarningOld = true;

    public void UpdateGold()
    {
        if (dataGold is { } gold) value.SetText(() => gold.Value.ToFormatNumber());
    }

    /// <summary>Updates the gold with a short pulse.</summary>
    public void OnUpdate() => valueTransform.TweenScale(UpdateGold, PulseSize, PulseTime, TweenMode.PingPong, cycles: 1, callbackOnFinish: false);

    /// <summary>Shows the VIP button only to players without VIP.</summary>
    public void OnUpdateVIP() => vipButton?.Active = dataVip is { Count: <= 0 };

    protected override void OnFirstFrame()
    {
        foreach (var bonus in settingNames) SummaryInfo?.GetSummary(bonus)?.OnChanged += UpdateEarnings;
        dataSlots = GetDatas<DataSlots>(ReferenceType.Slots);
        dataSlots?.OnChangedCollection += UpdateEarnings;
        dataGold = GetData<DataResource>(ReferenceType.Resources, "resources.gold");
        dataGold?.OnChangedItem += OnUpdate;
        dataVip = GetData<DataPurchase>(ReferenceType.Purchases, dataVipId);
        dataVip?.OnChangedItem += OnUpdateVIP;
        UpdateEarnings();
        UpdateGold();
        OnUpdateVIP();
    }

    protected override void OnFrame()
    {
        if (!isEarningOld) return;
        isEarningOld = false;
        // Single precision hides rounding errors of the sum. Otherwise 9 per second could be shown as 8.
        var now = (float)(dataSlots?.EarningInSecond ?? 0);
        if (now > earning && delta != null) StartRoutine(SquashAndStretch.Play(delta.Transform, (RiseTime, RiseSize, RiseSize), (3 * RiseTime, 1, 1)));
        earning = now;
        delta?.SetText(() => earning.ToFormatNumber() + "label_per_sec".Translate());
    }
}
