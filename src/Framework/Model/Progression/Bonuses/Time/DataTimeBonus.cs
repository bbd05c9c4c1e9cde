namespace Vrex;

/// <summary>Player's data for one temporary boost. The boost keeps running while the game is closed.</summary>
public class DataTimeBonus : Data, IAvailabilityCheck
{
    Clamper? left;

    public DataTimeBonus(string id, IReference reference) : base(id, reference) { }

    public DataTimeBonus(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>End of the boost in seconds since 1970; 0 if it has never run.</summary>
    [Saved] public double EndTS { get; set; }

    public override ReferenceTimeBonus? Reference => base.Reference as ReferenceTimeBonus;

    /// <summary>Remaining seconds as the current value; negative after the end. Every call returns the same object with new values.</summary>
    public Clamper Left
    {
        get
        {
            left ??= Reference is { } record ? new(0, 0, record.settings[SettingName.Duration].max) : Clamper.Zero;
            left.current = (float)(CheckedEnd - ExtensionsBase.CurrentTime());
            return left;
        }
    }

    /// <summary>Corrected <see cref="EndTS"/>. More time than the maximum can only remain if the clock was set back.</summary>
    double CheckedEnd
    {
        get
        {
            if (Reference is { } record && ExtensionsBase.CurrentTime() + record.settings[SettingName.Duration].max is var latest && EndTS > latest)
            {
                EndTS = latest;
                // Without saving, each start would begin with the maximum again.
                DataCollection?.Changed = true;
            }
            return EndTS;
        }
    }

    public override float GetBonus(SettingName settingName) => GetBonusAt(ExtensionsBase.CurrentTime(), settingName);

    public override float GetBonusAt(double time, SettingName settingName) => time > CheckedEnd ? 0 : Reference?.settings.ValueOf(settingName) ?? 0;

    /// <summary>Starts the boost, or extends it if it is running.</summary>
    public void Activate()
    {
        if (Reference is not { } record) return;
        Log.Info($"{ReferenceId} activate!");
        (DataCollection as DataTimeBonuses)?.OnStarting.InvokeSafely();
        var now = ExtensionsBase.CurrentTime();
        var duration = record.settings[SettingName.Duration];
        EndTS = Math.Min(Math.Max(EndTS, now) + duration.current, now + duration.max);
        Send();
    }

    /// <summary>Pays for the boost, with resources or an ad, and starts it. Fails if too much time remains.</summary>
    /// <param name="callback">Called with whether an ad was watched to the end. Not called for payments with resources.</param>
    /// <returns>Whether the price was paid, or an ad has started.</returns>
    public bool Buy(IPayer payer, bool ads, Action<bool>? callback)
    {
        if (Reference is not { } record || UnavailableReason(payer) != null) return false;
        if (ads) return record.adsPrice.Pay(payer, watched => OnPay(watched, callback), 1);
        if (!record.price.Pay(payer, null, 1)) return false;
        Activate();
        return true;
    }

    /// <summary>
    /// Returns a text key if not all of the purchased time would fit below the maximum. Otherwise null. So offers always add the time that they
    /// show. A boost that has ended can always be bought, even if its maximum is shorter than the purchased time.
    /// </summary>
    public string? UnavailableReason(IPayer payer) =>
        Reference?.settings[SettingName.Duration] is { } duration && Left.current > Math.Max(duration.max - duration.current, 0) ? "obstacle_time" : null;

    /// <summary>Starts or extends the boost once, whatever the amount.</summary>
    public override bool Reward(IPrice price, IPayer payer, long count)
    {
        Activate();
        return true;
    }

    void OnPay(bool watched, Action<bool>? callback)
    {
        if (watched) Activate();
        callback?.Invoke(watched);
    }
}

/// <summary>Player's data for all temporary boosts.</summary>
public class DataTimeBonuses : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.TimeBonuses;

    /// <summary>Called before a boost starts or is extended. What was earned until then must be counted now, without the boost.</summary>
    public Action? OnStarting { get; set; }

    public override Data Create(IReference record) => new DataTimeBonus(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataTimeBonus(dictionary);

    /// <summary>
    /// Returns what was earned in a past period. Each boost counts until it ended. All boosts must have started before the
    /// period, see <see cref="OnStarting"/>.
    /// </summary>
    /// <param name="from">Start of the period in seconds since 1970.</param>
    /// <param name="to">End of the period in seconds since 1970.</param>
    /// <param name="incomeAt">Returns the income per second at a time in seconds since 1970. A boost counts up to and including its end.</param>
    public double EarnedBetween(double from, double to, Func<double, double> incomeAt)
    {
        var earned = 0.0;
        while (from < to)
        {
            var until = to;
            foreach (var item in Items)
                if (item is DataTimeBonus { EndTS: var end } && end > from) until = Math.Min(until, end);
            earned += (until - from) * incomeAt(until);
            from = until;
        }
        return earned;
    }
}

/// <summary>Player's data for a temporary boost that is identified by its effect.</summary>
public class DataTimeBonusClass : DataTimeBonus
{
    public DataTimeBonusClass(string id, IReference reference) : base(id, reference) { }

    public DataTimeBonusClass(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override ReferenceTimeBonusClass? Reference => base.Reference as ReferenceTimeBonusClass;
}
