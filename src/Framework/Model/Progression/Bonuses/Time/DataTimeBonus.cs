namespace Vrex;

/// <summary>Until when a boost of the player's runs, also while the game is closed.</summary>
public class DataTimeBonus : Data, IAvailabilityCheck
{
    Clamper? left;

    public DataTimeBonus(string id, IReference reference) : base(id, reference) { }

    public DataTimeBonus(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>In seconds since 1970; 0 if it never ran.</summary>
    [Saved] public double EndTS { get; set; }

    public override ReferenceTimeBonus? Reference => base.Reference as ReferenceTimeBonus;

    /// <summary>The seconds left, below 0 once it has run out. Always the same object.</summary>
    public Clamper Left
    {
        get
        {
            var now = ExtensionsBase.CurrentTime();
            if (Reference is { } record)
            {
                var most = record.settings[SettingName.Duration].max;
                // More than that is left only when the clock was set back.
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

    /// <summary>Starts the boost, or makes a running one last longer.</summary>
    public void Activate()
    {
        if (Reference is not { } record) return;
        Log.Info($"{ReferenceId} activate!");
        var now = ExtensionsBase.CurrentTime();
        var duration = record.settings[SettingName.Duration];
        EndTS = Math.Min(Math.Max(EndTS, now) + duration.current, now + duration.max);
        Send();
    }

    /// <param name="callback">Hears whether the ad was watched. A payment in currency is answered at once.</param>
    /// <returns>Whether the boost was bought, or the ad has begun.</returns>
    public bool Buy(IPayer payer, bool ads, Action<bool>? callback)
    {
        if (Reference is not { } record || UnavailableReason(payer) != null) return false;
        if (ads) return record.adsPrice.Pay(payer, watched => OnPay(watched, callback), 1);
        if (!record.price.Pay(payer, null, 1)) return false;
        Activate();
        return true;
    }

    /// <summary>Of what one purchase adds, at least half must find room.</summary>
    public string? UnavailableReason(IPayer payer) =>
        Reference?.settings[SettingName.Duration] is { } duration && Left.current > duration.max - duration.current / 2 ? "obstacle_time" : null;

    /// <summary>Activates it once, whatever the amount.</summary>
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

/// <summary>The player's boosts.</summary>
public class DataTimeBonuses : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.TimeBonuses;
    public override Data Create(IReference record) => new DataTimeBonus(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataTimeBonus(dictionary);
}

/// <summary>Until when a boost with a class runs.</summary>
public class DataTimeBonusClass : DataTimeBonus
{
    public DataTimeBonusClass(string id, IReference reference) : base(id, reference) { }

    public DataTimeBonusClass(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override ReferenceTimeBonusClass? Reference => base.Reference as ReferenceTimeBonusClass;
}
