namespace Vrex.CROWD;

/// <summary>Something that a crowd is under for a while. A crowd keeps one of each kind, and starts it again.</summary>
public abstract class TimeBonusLogic
{
    public abstract string Type { get; }
    public bool Active { get; private set; }

    /// <summary>Seconds to go.</summary>
    public float Timer { get; private set; }
    public Picture? Sprite { get; set; }

    public static TimeBonusLogic Create(string type, Picture? sprite)
    {
        TimeBonusLogic bonus = type switch
        {
            TimeBonusSpeed.Name => new TimeBonusSpeed(),
            TimeBonusRadius.Name => new TimeBonusRadius(),
            TimeBonusMagnet.Name => new TimeBonusMagnet(),
            TimeBonusX2.Name => new TimeBonusX2(),
            TimeBonusShield.Name => new TimeBonusShield(),
            _ => throw new ArgumentException($"There is no timed effect \"{type}\".", nameof(type)),
        };
        bonus.Sprite = sprite;
        return bonus;
    }

    /// <summary>It takes hold in the next frame.</summary>
    /// <param name="parameters">The seconds; then, for kinds that have them, the value meanwhile and the value afterwards.</param>
    public virtual void Start(ColliderInfoCrowd taker, object?[] parameters) =>
        MonoBehaviourBase.Coroutines?.StartStaticCoroutine(this, Run(taker, parameters.Get<float>(0)));

    public virtual void Begin(ColliderInfoCrowd taker) => Active = true;

    public virtual void End(ColliderInfoCrowd taker)
    {
        Active = false;
        taker.Player!.Bonuses.End(Type);
    }

    /// <summary>Only its clock: the crowd stays as it is.</summary>
    public virtual void Stop(ColliderInfoCrowd taker) => MonoBehaviourBase.Coroutines?.StopStaticCoroutine(this);

    /// <summary>Ends it before its time.</summary>
    public void Cancel(ColliderInfoCrowd taker)
    {
        Stop(taker);
        Timer = 0;
        End(taker);
    }

    IEnumerator<Wait> Run(ColliderInfoCrowd taker, float duration)
    {
        Timer = duration;
        yield return Wait.NextFrame;
        Begin(taker);
        for (; Timer > 0; Timer -= Clock.Delta) yield return Wait.NextFrame;
        End(taker);
    }
}

/// <summary>An effect that raises one number of the crowd. Of several that raise the same the strongest counts, and the last one sets it back.</summary>
public abstract class TimeBonusValue : TimeBonusLogic
{
    float raised, usual;

    protected abstract SettingName AffectedSetting { get; }

    public override void Start(ColliderInfoCrowd taker, object?[] parameters)
    {
        (raised, usual) = (parameters.Get<float>(1), parameters.Get<float>(2));
        base.Start(taker, parameters);
    }

    public override void Begin(ColliderInfoCrowd taker)
    {
        base.Begin(taker);
        Apply(taker.Player!);
    }

    public override void End(ColliderInfoCrowd taker)
    {
        base.End(taker);
        Apply(taker.Player!);
    }

    protected abstract void Set(PlayerCrowd crowd, float value);

    void Apply(PlayerCrowd crowd) =>
        Set(crowd, crowd.Bonuses.Running.OfType<TimeBonusValue>().Where(bonus => bonus.AffectedSetting == AffectedSetting).Select(bonus => bonus.raised).DefaultIfEmpty(usual).Max());
}

/// <summary>The whole crowd runs faster.</summary>
public class TimeBonusSpeed : TimeBonusValue
{
    public const string Name = "speed";

    public override string Type => Name;
    protected override SettingName AffectedSetting => SettingName.Speed;

    protected override void Set(PlayerCrowd crowd, float value) => crowd.SetSpeed(value);
}

/// <summary>Strollers join from further off.</summary>
public class TimeBonusRadius : TimeBonusValue
{
    public const string Name = "radius";

    public override string Type => Name;
    protected override SettingName AffectedSetting => SettingName.Radius;

    protected override void Set(PlayerCrowd crowd, float value) => crowd.SetRadius(value);
}

/// <summary>The same with a clock of its own, for the stronger pick-up.</summary>
public class TimeBonusMagnet : TimeBonusRadius
{
    public new const string Name = "magnet";

    public override string Type => Name;
}

/// <summary>Every stroller who joins brings another.</summary>
public class TimeBonusX2 : TimeBonusLogic
{
    public const string Name = "x2";

    public override string Type => Name;

    public override void Begin(ColliderInfoCrowd taker)
    {
        base.Begin(taker);
        taker.Player!.SetCountRecruit(2);
    }

    public override void End(ColliderInfoCrowd taker)
    {
        base.End(taker);
        taker.Player!.SetCountRecruit(1);
    }
}

/// <summary>Nobody can be taken from the crowd.</summary>
public class TimeBonusShield : TimeBonusLogic
{
    public const string Name = "shield";

    public override string Type => Name;

    public override void Begin(ColliderInfoCrowd taker)
    {
        base.Begin(taker);
        taker.Player!.Shield = true;
    }

    public override void End(ColliderInfoCrowd taker)
    {
        base.End(taker);
        taker.Player!.Shield = false;
    }
}
