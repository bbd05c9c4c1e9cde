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
            var now = ExtensionsBase.CurrentTime();
            if (Reference is { } record)
            {
                var most = record.settings[SettingName.Duration].max;
                // More time than this can only remain if the clock was set back.
                EndTS = Math.Min(EndTS, now + most);
                left ??= new(0, 0, most);
            }
            left ??= Clamper.Zero;
            left.current = (float)(EndTS - now);
            return left;
        }
    }

    public override float GetBonus(SettingName settingName) =>
        Left.current < 0 ? 0 : Reference?.settings.ValueOf(settingName) ?? 0;

    /// <summary>Starts the boost, or extends it if it is running.</summary>
    public void Activate()
    {
        if (Reference is not { } record) return;
        Log.Info($"{ReferenceId} activate!");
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

    /// <summary>Returns a text key if less than half of the purchased time would fit below the maximum. Otherwise null.</summary>
    public string? UnavailableReason(IPayer payer) =>
        Reference?.settings[SettingName.Duration] is { } duration && Left.current > duration.max - duration.current / 2 ? "obstacle_time" : null;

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
    public override Data Create(IReference record) => new DataTimeBonus(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataTimeBonus(dictionary);
}

/// <summary>Player's data for a temporary boost that is identified by its effect.</summary>
public class DataTimeBonusClass : DataTimeBonus
{
    public DataTimeBonusClass(string id, IReference reference) : base(id, reference) { }

    public DataTimeBonusClass(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override ReferenceTimeBonusClass? Reference => base.Reference as ReferenceTimeBonusClass;
}
