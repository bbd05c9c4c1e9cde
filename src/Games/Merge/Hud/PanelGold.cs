namespace Vrex;

/// <summary>The player's gold, and what the ships on the lanes earn in a second.</summary>
public class PanelGold : UIBase
{
    const float PulseSize = 1.14f, PulseTime = 0.08f;

    /// <summary>How the income jumps when it has grown.</summary>
    const float RiseSize = 1.6f, RiseTime = 0.15f;

    /// <summary>The bonuses that change what ships earn.</summary>
    public SettingName[] settingNames = [SettingName.Speed, SettingName.Earning];

    public Label value = null!;
    public Label? delta;

    /// <summary>Pulses when the gold changes.</summary>
    public Transform valueTransform = null!;

    /// <summary>Is there until the player has VIP.</summary>
    public SceneObject? vipButton;
    public string dataVipId = "quorvel.brindlemoor.purchases.vip";

    readonly List<DataBonusSummary> summaries = [];
    DataSlots? dataSlots;
    DataResource? dataGold;
    DataPurchase? dataVip;
    bool isEarningOld;
    float earning;

    /// <summary>Ships and bonuses change many at a time, so the text follows once a frame.</summary>
    public void UpdateEarnings() => isEarningOld = true;

    public void UpdateGold()
    {
        if (dataGold is { } gold) value.SetText(() => gold.Value.ToFormatNumber());
    }

    public void OnUpdate() => valueTransform.TweenScale(UpdateGold, PulseSize, PulseTime, TweenMode.PingPong, cycles: 1, callbackOnFinish: false);

    public void OnUpdateVIP() => vipButton?.Active = dataVip is { Count: <= 0 };

    protected override void OnFirstFrame()
    {
        foreach (var bonus in settingNames)
            if (SummaryInfo?.GetSummary(bonus) is { } summary) summaries.Add(summary);
        foreach (var summary in summaries) summary.OnChanged += UpdateEarnings;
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
        // Rates are kept in single precision: 9 a second must not read as 8 for the last digits of a double.
        var now = (float)(dataSlots?.EarningInSecond ?? 0);
        if (now > earning && delta != null) StartRoutine(SquashAndStretch.Play(delta.Transform, (RiseTime, RiseSize, RiseSize), (3 * RiseTime, 1, 1)));
        earning = now;
        delta?.SetText(() => earning.ToFormatNumber() + "label_per_sec".Translate());
    }

    protected override void OnDestroyed()
    {
        foreach (var summary in summaries) summary.OnChanged -= UpdateEarnings;
        dataSlots?.OnChangedCollection -= UpdateEarnings;
        dataGold?.OnChangedItem -= OnUpdate;
        dataVip?.OnChangedItem -= OnUpdateVIP;
    }
}
